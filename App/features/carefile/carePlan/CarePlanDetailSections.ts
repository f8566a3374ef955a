/** The names are also the test ids of the rows. */
export const CarePlanDetailSections = {
  PRESCRIPTIONS: 'prescriptions',
  WOUNDCARE: 'woundcare',
  PROBLEM: 'problem',
  GOAL: 'goal',
  TREATMENTS: 'treatments',
} as const;
export type CarePlanDetailSections = (typeof CarePlanDetailSections)[keyof typeof CarePlanDetailSections];
