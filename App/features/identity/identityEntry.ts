import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import type { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import {
  DefaultManualInputReason,
  DelayedVisitManualInputReason,
  MissingDocumentManualInputReason,
  VIGNETTE_REASON,
  type ManualInputReason,
} from '#/foundation/codes/ManualInputReason';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { defaultIdentityValidation, type IdentityValidation } from '#/foundation/records/IdentityValidation';
import { CardNumberValidator } from '#/foundation/util/CardNumberValidator';
import { SsinUtil } from '#/foundation/util/SsinUtil';

/** What the nurse has of an identity document whose chip wasn't read. */
export interface IdentityEntry {
  identityValidationType: IdentityValidationType;
  documentType: IdentityDocumentType;
  ssin: string;
  cardNumber?: string;
  reasonManualInput?: string;
  /** The card was read on a later day than the visit's, and only the reason is still asked. */
  delayedIdReading?: boolean;
}

export function getManualInputReasons(documentType: IdentityDocumentType, delayedIdReading = false) {
  const findTable = (): Record<string, ManualInputReason> => {
    if (delayedIdReading) {
      return DelayedVisitManualInputReason;
    }
    return documentType === IdentityDocumentType.NONE ? MissingDocumentManualInputReason : DefaultManualInputReason;
  };
  return Object.values(findTable());
}

/** The text of what is wrong with the numbers, if anything is. Those of a card that was read aren't doubted. */
export function findEntryError({
  ssin,
  cardNumber,
  documentType,
  delayedIdReading,
}: IdentityEntry): ErrorMessageKey | undefined {
  if (delayedIdReading) {
    return undefined;
  }
  if (!SsinUtil.isValidSSIN(ssin)) {
    return ErrorMessageKey.INVALID_SSIN;
  }
  return CardNumberValidator.isValidCardNumber(cardNumber, documentType)
    ? undefined
    : ErrorMessageKey.INVALID_CARDNUMBER;
}

export const toIdentityValidation = ({
  identityValidationType,
  documentType,
  ssin,
  cardNumber,
  reasonManualInput,
}: IdentityEntry): IdentityValidation => ({
  ...defaultIdentityValidation(),
  type: identityValidationType,
  documentType,
  ssin,
  documentSerialNumber: cardNumber || undefined,
  reasonManualInput,
  reasonVignette: documentType === IdentityDocumentType.VIGNETTE_BARCODE ? VIGNETTE_REASON : undefined,
});
