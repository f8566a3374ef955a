export const WEIGHT_CODE = '1';
export const HEIGHT_CODE = '3';
export const DIASTOLIC_BLOOD_PRESSURE_CODE = '4';
export const SYSTOLIC_BLOOD_PRESSURE_CODE = '5';
export const BMI_CODE = '7';
export const URINE_INCONTINENCE_CODE = '10594';
export const KATZ_SCORE_CODE = '10595';
export const BRISTOL_CODE = '10847';
export const PAINAD_SCORE_CODE = '10887';
export const NORTON_SCORE_CODE = '11606';

/** Measured, listed and edited together. */
export const BLOOD_PRESSURE_CODES: readonly string[] = [DIASTOLIC_BLOOD_PRESSURE_CODE, SYSTOLIC_BLOOD_PRESSURE_CODE];

/** Evaluations have screens of their own, so the form for vital signs leaves them out. */
export const EVALUATIONS_CODES: readonly string[] = [
  URINE_INCONTINENCE_CODE,
  KATZ_SCORE_CODE,
  NORTON_SCORE_CODE,
  PAINAD_SCORE_CODE,
];

export const isBloodPressureCode = (code?: string): boolean =>
  code !== undefined && BLOOD_PRESSURE_CODES.includes(code);
