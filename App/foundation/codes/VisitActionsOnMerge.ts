/** The actions with which a visit can be merged into another visit of the same patient. */
export const VisitActionsOnMerge = {
  PLAN: 'PLAN',
  EXECUTE: 'EXECUTE',
} as const;
export type VisitActionsOnMerge = (typeof VisitActionsOnMerge)[keyof typeof VisitActionsOnMerge];
