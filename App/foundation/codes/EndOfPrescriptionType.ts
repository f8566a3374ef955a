/** Choices of the proposal form; each label is the text of "prescriptionProposalForm.endOfPrescriptionType." and the value. */
export const EndOfPrescriptionType = {
  TIMES: 'times',
  DATE: 'date',
} as const;
export type EndOfPrescriptionType = (typeof EndOfPrescriptionType)[keyof typeof EndOfPrescriptionType];
