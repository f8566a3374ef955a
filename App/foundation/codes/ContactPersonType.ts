/**
 * Kinds of contact person; the value of `CARE_TEAM` is 'caregiver', unlike its key.
 */
export const ContactPersonType = {
  CARE_TEAM: 'caregiver',
  FAMILY: 'family',
  OTHER: 'other',
} as const;
export type ContactPersonType = (typeof ContactPersonType)[keyof typeof ContactPersonType];
