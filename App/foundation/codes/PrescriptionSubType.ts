export const PrescriptionSubType = {
  PAPER_NURSE_PRESCRIPTION: 'PAPER_NURSE_PRESCRIPTION',
  ORAL_NURSE_PRESCRIPTION: 'ORAL_NURSE_PRESCRIPTION',
} as const;
export type PrescriptionSubType = (typeof PrescriptionSubType)[keyof typeof PrescriptionSubType];
