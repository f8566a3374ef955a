/** The label of each value is the text "prescriptionProposalForm.endOfPrescriptionType.{value}". */
export const EndOfPrescriptionType = {
  TIMES: 'times',
  DATE: 'date',
} as const;
export type EndOfPrescriptionType = (typeof EndOfPrescriptionType)[keyof typeof EndOfPrescriptionType];
