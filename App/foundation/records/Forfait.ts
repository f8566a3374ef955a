/** Who pays for the patient's care at the moment. */
export interface Forfait {
  palliativeCareRequestSummary?: object;
  /** "NONE" means no type. */
  contractualCareRequestSummaries?: { contractualType: string }[] | null;
}
