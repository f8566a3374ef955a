/*
 * Decides whether a card number fits its document and turns a refusal into the key of an error
 * message. With a known document type the type picks the rule, otherwise the number's length does.
 * Rules with check digits compare them with the remainder of the preceding digits modulo 97.
 */
import type { TranslationKey } from '#/localisation/i18n';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityDocumentUtil } from './IdentityDocumentUtil';
import { NumberUtil } from './NumberUtil';

/**
 * Both sides are reduced, so a remainder of 0 may be written as 00 or as 97.
 */
const haveSameRemainder = (base: string, checkDigits: string) => Number(base) % 97 === Number(checkDigits) % 97;

const isEidCardNumber = (cardNumber: string) =>
  /^\d{12}$/.test(cardNumber) && haveSameRemainder(cardNumber.slice(0, 10), cardNumber.slice(10));

/**
 * Skips the letter: B123456748 has the base 1234567, which leaves 48.
 */
const isForeignerCardNumber = (cardNumber: string) =>
  /^b\d{9}$/i.test(cardNumber) && haveSameRemainder(cardNumber.slice(1, 8), cardNumber.slice(8));

const isIsiPlusCardNumber = (cardNumber: string) =>
  cardNumber.length >= 9 && cardNumber.length <= 15 && NumberUtil.isValidNumber(cardNumber);

/**
 * The character at index 7 isn't compared when the number starts with seven digits but isn't all
 * digits: 1234567-48 passes, because 1234567 leaves 48.
 */
const isTenCharacterCardNumber = (cardNumber: string) => {
  const base = cardNumber.slice(0, 7);
  if (!/^\d+$/.test(base)) {
    return isForeignerCardNumber(cardNumber);
  }
  // Ten digits are the number of an ISI+ card, which has no check digits.
  return /^\d+$/.test(cardNumber) || Number(base) % 97 === Number(cardNumber.slice(8));
};

const isValidCardNumber = (cardNumber: string | undefined, documentType: IdentityDocumentType): boolean => {
  // An empty text counts as no number.
  if (!cardNumber) {
    return !IdentityDocumentUtil.isCardNumberRequired(documentType);
  }
  switch (documentType) {
    case IdentityDocumentType.EID_CARD:
      return isEidCardNumber(cardNumber);
    case IdentityDocumentType.ISIPLUS_CARD:
      return isIsiPlusCardNumber(cardNumber);
    case IdentityDocumentType.FOREIGNER_CARD:
      return isForeignerCardNumber(cardNumber);
    // The other types have no rule for a number, so one that is filled in is refused.
    default:
      return false;
  }
};

/** For a card of an unknown document type, which follows from the number's length. */
const isValidGenericCardNumber = (cardNumber?: string): boolean => {
  switch (cardNumber?.length) {
    case 9:
      // Leading zeros don't change the base: 123456748 becomes 0001234567 with the check digits
      // 48.
      return isEidCardNumber(`000${cardNumber}`);
    case 10:
      return isTenCharacterCardNumber(cardNumber);
    case 12:
      return isEidCardNumber(cardNumber);
    default:
      return false;
  }
};

export const CardNumberValidator = {
  isValidCardNumber,
  isValidGenericCardNumber,

  getCardNumberValidationError: (
    cardNumber?: string,
    documentType?: IdentityDocumentType,
  ): TranslationKey | undefined => {
    const isValid = documentType ? isValidCardNumber(cardNumber, documentType) : isValidGenericCardNumber(cardNumber);
    return isValid ? undefined : 'errorMessages.invalidCardnumber.title';
  },
};
