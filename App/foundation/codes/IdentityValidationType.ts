/** How the patient's identity was checked. */
export const IdentityValidationType = {
  CHIP: 'CHIP',
  BARCODE: 'BARCODE',
  QR_CODE: 'QR_CODE',
  MANUAL: 'MANUAL',
} as const;
export type IdentityValidationType = (typeof IdentityValidationType)[keyof typeof IdentityValidationType];
