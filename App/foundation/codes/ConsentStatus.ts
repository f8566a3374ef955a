/** The patient's consent to the exchange of health data between caregivers. */
export const ConsentStatus = {
  ABSENT: 'ABSENT',
  GIVEN: 'GIVEN',
  REVOKED: 'REVOKED',
  DECEASED: 'DECEASED',
  UNKNOWN: 'UNKNOWN',
} as const;
export type ConsentStatus = (typeof ConsentStatus)[keyof typeof ConsentStatus];

export const isConsentGranted = (status?: ConsentStatus): boolean =>
  status === ConsentStatus.GIVEN || status === ConsentStatus.DECEASED;
