/** What happens to a visit while it is merged into another one. */
export const VisitActionsOnMerge = {
  PLAN: 'PLAN',
  EXECUTE: 'EXECUTE',
} as const;
export type VisitActionsOnMerge = (typeof VisitActionsOnMerge)[keyof typeof VisitActionsOnMerge];
