/*
 * Answers what can be done with each kind of identity document by looking it up in one table. Each
 * exported question is `can` applied to one column, so a change in the table changes the answers
 * everywhere.
 */
import { DOCUMENT_TYPE_TRANSLATION_KEY_PREFIX, IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';

interface Abilities {
  manual: boolean;
  barCode: boolean;
  chip: boolean;
  qrCode: boolean;
  cardNumber: boolean;
}

const CARD: Abilities = { manual: true, barCode: true, chip: true, qrCode: true, cardNumber: true };
const PAPER: Abilities = { manual: true, barCode: true, chip: false, qrCode: false, cardNumber: false };

/**
 * The `Record` type makes the compiler demand a row for each document type.
 */
const ABILITIES: Record<IdentityDocumentType, Abilities> = {
  EID_CARD: CARD,
  FOREIGNER_CARD: CARD,
  ISIPLUS_CARD: { ...CARD, chip: false },
  ATTEST_MUTUALITY: PAPER,
  VIGNETTE_BARCODE: PAPER,
  ATTEST_LOST_DOCUMENT: { ...PAPER, barCode: false },
  NONE: { ...PAPER, manual: false, barCode: false },
};

/**
 * An undefined type, or a value that has no row at run time, gives false.
 */
const can = (ability: keyof Abilities) => (type?: IdentityDocumentType) =>
  type !== undefined && (ABILITIES[type]?.[ability] ?? false);

/** Tells how an identity document can be read, and whether it has a card number. */
export const IdentityDocumentUtil = {
  canInputManuallyFor: can('manual'),
  canReadBarCodeFor: can('barCode'),
  canReadChipFor: can('chip'),
  canReadQrCodeFor: can('qrCode'),
  hasCardNumber: can('cardNumber'),
  // A card number is required for every document that has one.
  isCardNumberRequired: can('cardNumber'),

  // Adds the prefix to each type and compares the whole key, so an unknown key gives undefined.
  findDocumentTypeByTranslationKey: (key: string): IdentityDocumentType | undefined =>
    Object.values(IdentityDocumentType).find(type => DOCUMENT_TYPE_TRANSLATION_KEY_PREFIX + type === key),
};
