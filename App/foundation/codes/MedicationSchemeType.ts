/** Where a medication scheme comes from: the patient's vault, or the back end's own. */
export const MedicationSchemeType = { VAULT: 'VAULT', LOCAL: 'LOCAL' } as const;
export type MedicationSchemeType = (typeof MedicationSchemeType)[keyof typeof MedicationSchemeType];
