export const RoleCode = {
  NURSE: 'persnurse',
  PHYSICIAN: 'persphysician',
  PALLIATIVE: 'deptpalliativecare',
  CARE_ASSISTANT: 'perspracticalnurse',
  ADMINISTRATIVE: 'persadministrative',
} as const;
export type RoleCode = (typeof RoleCode)[keyof typeof RoleCode];
