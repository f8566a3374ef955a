/** The label of each value is the text "prescriptionProposalForm.frequencyType.{value}". */
export const ProposalFrequency = {
  REPEAT: 'repeat',
  NO_REPEAT: 'no-repeat',
} as const;
export type ProposalFrequency = (typeof ProposalFrequency)[keyof typeof ProposalFrequency];
