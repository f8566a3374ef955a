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

/** The data of an identity document whose chip wasn't read. */
export interface IdentityEntry {
  identityValidationType: IdentityValidationType;
  documentType: IdentityDocumentType;
  ssin: string;
  cardNumber?: string;
  reasonManualInput?: string;
  /** Whether the card was read after the day of the visit, so that only the reason is missing. */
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

/** Returns the error message key of an invalid number. The numbers of a card that was read aren't checked. */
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
