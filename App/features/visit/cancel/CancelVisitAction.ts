/** What the screen on which a visit is cancelled is busy with. */
export const CancelVisitAction = {
  NONE: 'NONE',
  RESETTING_VISIT: 'RESETTING_VISIT',
  CONFIRMING_REASON: 'CONFIRMING_REASON',
} as const;
export type CancelVisitAction = (typeof CancelVisitAction)[keyof typeof CancelVisitAction];
