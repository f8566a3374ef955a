import type { TranslationKey } from '#/localisation/i18n';

/** In the order of the picker. */
export const VisitExceptions = {
  NONE: 'NONE',
  HOSPITAL_DISCHARGE_BEFORE: 'HOSPITAL_DISCHARGE_BEFORE',
  HOSPITALIZED_AFTER_VISIT: 'HOSPITALIZED_AFTER_VISIT',
  DECEASED: 'DECEASED',
  CARE_INSTITUTION: 'CARE_INSTITUTION',
} as const;
export type VisitExceptions = (typeof VisitExceptions)[keyof typeof VisitExceptions];

export const exceptionTranslationKeys: Record<VisitExceptions, TranslationKey> = {
  NONE: 'visitTabScreen.noExceptions',
  HOSPITAL_DISCHARGE_BEFORE: 'visitTabScreen.patientHospitalDischargeBefore',
  HOSPITALIZED_AFTER_VISIT: 'visitTabScreen.patientHospitalizedAfterVisit',
  DECEASED: 'visitTabScreen.patientDeceased',
  CARE_INSTITUTION: 'visitTabScreen.patientInCareInstitution',
};
