/** Where an intervention code may be chosen. */
export const InterventionScope = {
  ALL: 'ALL',
  ON_EXECUTE_VISIT_MOBILE: 'ON_EXECUTE_VISIT_MOBILE',
  ON_PLAN_VISIT_MOBILE: 'ON_PLAN_VISIT_MOBILE',
} as const;
export type InterventionScope = (typeof InterventionScope)[keyof typeof InterventionScope];
