/*
 * Runs card numbers through the validator, first with a document type and then without one, and
 * expects either no error or one fixed message key.
 */
import { expect, test } from 'vitest';

import type { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { CardNumberValidator } from './CardNumberValidator';

const ERROR = 'errorMessages.invalidCardnumber.title';

// 5901234567 leaves 74 after division by 97, and 1234567 leaves 48, so those check digits pass and
// the next number up fails. An empty number counts as a missing one: an error for an eID card, but
// not for `ATTEST_MUTUALITY`, which in turn refuses a number that is filled in.
test.each<[IdentityDocumentType | undefined, string | undefined, boolean]>([
  ['EID_CARD', '590123456774', true],
  ['EID_CARD', '590123456775', false],
  ['EID_CARD', '591123456774', false],
  // 5917000097 is a multiple of 97: both ways of writing the remainder pass
  ['EID_CARD', '591700009700', true],
  ['EID_CARD', '591700009797', true],
  ['EID_CARD', '59012345677', false],
  ['EID_CARD', '', false],
  ['FOREIGNER_CARD', 'B123456748', true],
  ['FOREIGNER_CARD', 'b123456748', true],
  ['FOREIGNER_CARD', 'B123456749', false],
  ['FOREIGNER_CARD', '123456748', false],
  ['ISIPLUS_CARD', '123456789', true],
  ['ISIPLUS_CARD', '12345678', false],
  ['ISIPLUS_CARD', '1234567890123456', false],
  ['ATTEST_MUTUALITY', undefined, true],
  ['ATTEST_MUTUALITY', '123456789', false],
  [undefined, undefined, false],
  [undefined, '123456748', true],
  [undefined, '123456749', false],
  [undefined, 'B123456748', true],
  [undefined, 'B123456749', false],
  // ten digits: an ISI+ card, without check digits
  [undefined, '1234567890', true],
  [undefined, '590123456774', true],
  [undefined, '590123456775', false],
  [undefined, '12345678901', false],
])('document %s with card number %s: valid is %s', (documentType, cardNumber, isValid) => {
  // The method takes the number first, the rows have the document type first.
  const error = CardNumberValidator.getCardNumberValidationError(cardNumber, documentType);
  expect(error).toBe(isValid ? undefined : ERROR);
});
