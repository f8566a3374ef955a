/** In the order of the picker. */
export const VisitExceptions = {
  NONE: 'NONE',
  HOSPITAL_DISCHARGE_BEFORE: 'HOSPITAL_DISCHARGE_BEFORE',
  HOSPITALIZED_AFTER_VISIT: 'HOSPITALIZED_AFTER_VISIT',
  DECEASED: 'DECEASED',
  CARE_INSTITUTION: 'CARE_INSTITUTION',
} as const;
export type VisitExceptions = (typeof VisitExceptions)[keyof typeof VisitExceptions];
