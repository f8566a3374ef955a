/**
 * Lists the clinical states as string constants, with a union type derived from them.
 */
export const ClinicalStatus = {
  ACTIVE: 'ACTIVE',
  INACTIVE: 'INACTIVE',
  REMISSION: 'REMISSION',
  RESOLVED: 'RESOLVED',
  RECURRENCE: 'RECURRENCE',
  RELAPSE: 'RELAPSE',
} as const;
export type ClinicalStatus = (typeof ClinicalStatus)[keyof typeof ClinicalStatus];
