/** A reminder is for everybody with a role, or for one person. */
export const AudienceType = { ROLE: 'ROLE', DANTERO_PERSON_ID: 'DANTERO_PERSON_ID' } as const;
export type AudienceType = (typeof AudienceType)[keyof typeof AudienceType];
