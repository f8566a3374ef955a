/** The coded value sets of wound care and the care plan. */
export const ValueSet = {
  BODY_SITE: 'mv-body-site',
  WOUND_ORIGIN: 'mv-wound-origin',
  WOUND_TYPE: 'mv-wound-type',
  CONDITION: 'mv-condition-codes-lorvek',
  OBJECTIVE: 'mv-objective-codes-lorvek',
} as const;
export type ValueSet = (typeof ValueSet)[keyof typeof ValueSet];
