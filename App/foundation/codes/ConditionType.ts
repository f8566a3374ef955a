/**
 * Tells medical, nursing and wound conditions apart by string code.
 */
export const ConditionType = {
  MEDICAL: 'MEDICAL',
  NURSE: 'NURSE',
  WOUND: 'WOUND',
} as const;
export type ConditionType = (typeof ConditionType)[keyof typeof ConditionType];
