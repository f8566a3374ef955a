/** The request that the cancel screen is waiting for. */
export const CancelVisitAction = {
  NONE: 'NONE',
  RESETTING_VISIT: 'RESETTING_VISIT',
  CONFIRMING_REASON: 'CONFIRMING_REASON',
} as const;
export type CancelVisitAction = (typeof CancelVisitAction)[keyof typeof CancelVisitAction];
