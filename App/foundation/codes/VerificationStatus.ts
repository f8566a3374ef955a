export const VerificationStatus = {
  UNCONFIRMED: 'UNCONFIRMED',
  PROVISIONAL: 'PROVISIONAL',
  DIFFERENTIAL: 'DIFFERENTIAL',
  CONFIRMED: 'CONFIRMED',
  REFUTED: 'REFUTED',
  ENTERED_IN_ERROR: 'ENTERED_IN_ERROR',
} as const;
export type VerificationStatus = (typeof VerificationStatus)[keyof typeof VerificationStatus];
