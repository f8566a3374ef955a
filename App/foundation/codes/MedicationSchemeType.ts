/** Where a medication scheme comes from: the patient's shared health vault, or our own back end. */
export const MedicationSchemeType = { VAULT: 'VAULT', LOCAL: 'LOCAL' } as const;
export type MedicationSchemeType = (typeof MedicationSchemeType)[keyof typeof MedicationSchemeType];
