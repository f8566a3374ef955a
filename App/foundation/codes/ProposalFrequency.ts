/** Choices of the proposal form; each label is the text of "prescriptionProposalForm.frequencyType." and the value. */
export const ProposalFrequency = {
  REPEAT: 'repeat',
  NO_REPEAT: 'no-repeat',
} as const;
export type ProposalFrequency = (typeof ProposalFrequency)[keyof typeof ProposalFrequency];
