/** Whom a reminder addresses: all who have a role, or one person. */
export const AudienceType = { ROLE: 'ROLE', DANTERO_PERSON_ID: 'DANTERO_PERSON_ID' } as const;
export type AudienceType = (typeof AudienceType)[keyof typeof AudienceType];
