/** By what a patient's care is paid now. */
export interface Forfait {
  palliativeCareRequestSummary?: object;
  /** "NONE" stands for no type. */
  contractualCareRequestSummaries?: { contractualType: string }[] | null;
}
