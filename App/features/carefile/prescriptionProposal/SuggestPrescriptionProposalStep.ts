/** The steps of the wizard, in their order. */
export const SuggestPrescriptionProposalStep = { INTRO: 'INTRO', CREATION: 'CREATION', SUMMARY: 'SUMMARY' } as const;
export type SuggestPrescriptionProposalStep =
  (typeof SuggestPrescriptionProposalStep)[keyof typeof SuggestPrescriptionProposalStep];
