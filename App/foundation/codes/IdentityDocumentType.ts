/** In the order of the picker. */
export const IdentityDocumentType = {
  EID_CARD: 'EID_CARD',
  NONE: 'NONE',
  FOREIGNER_CARD: 'FOREIGNER_CARD',
  VIGNETTE_BARCODE: 'VIGNETTE_BARCODE',
  ATTEST_LOST_DOCUMENT: 'ATTEST_LOST_DOCUMENT',
  ISIPLUS_CARD: 'ISIPLUS_CARD',
  ATTEST_MUTUALITY: 'ATTEST_MUTUALITY',
} as const;
export type IdentityDocumentType = (typeof IdentityDocumentType)[keyof typeof IdentityDocumentType];

export const DOCUMENT_TYPE_TRANSLATION_KEY_PREFIX = 'documentType.';

/** The first three digits of an eID card number. The barcode lacks them, so the nurse picks them after a scan. */
export const EID_CARD_NUMBER_PREFIXES = ['590', '591', '592', '593', '594', '595', '610'] as const;
