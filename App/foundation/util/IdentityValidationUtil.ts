/*
 * Turns the record of how a patient's identity was proven into a label, an icon and a colour, and
 * creates that record after a chip was read. Icon and colour both ask `isEidRead` first, so a
 * missing record, or one without a number, gives the alert icon and red whatever its type.
 */
import type { TranslationKey } from '#/localisation/i18n';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import type { EidData } from '#/foundation/records/EidData';
import { defaultIdentityValidation } from '#/foundation/records/IdentityValidation';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { DateUtil } from './DateUtil';
import { Transformer } from './Transformer';

const LABELS: Record<IdentityValidationType, TranslationKey> = {
  CHIP: 'visitTabScreen.eidRead.chip',
  BARCODE: 'visitTabScreen.eidRead.scan',
  QR_CODE: 'visitTabScreen.eidRead.scan',
  MANUAL: 'visitTabScreen.eidRead.manual',
};

const ICONS: Record<IdentityValidationType, IconType> = {
  CHIP: IconType.CARD_FULL,
  BARCODE: IconType.BAR_CODE,
  QR_CODE: IconType.QR_CODE,
  MANUAL: IconType.TOUCH_APP,
};

/**
 * As a type guard, it lets callers use the validation's fields without another check for
 * undefined.
 */
const isEidRead = (validation?: IdentityValidation): validation is IdentityValidation => !!validation?.ssin;

export const IdentityValidationUtil = {
  isEidRead,

  // Looks at the type alone, not at the number.
  isChipRead: (validation?: IdentityValidation): boolean => validation?.type === IdentityValidationType.CHIP,

  /** Creates the validation for a card whose chip was just read. */
  getElectronicIdentityValidation: ({ docTypeInt, cardNumber, ssin }: EidData): IdentityValidation => ({
    ...defaultIdentityValidation(),
    documentType: Transformer.transformDocumentType(docTypeInt, cardNumber),
    ssin,
    documentSerialNumber: cardNumber,
  }),

  // The fallback serves a missing validation as well as a type that has no label.
  getIdentityValidationTypeTranslationKey: (validation?: IdentityValidation): TranslationKey =>
    (validation && LABELS[validation.type]) ?? 'visitTabScreen.eidRead.noReading',

  getIconForIdentityValidation: (validation?: IdentityValidation): IconType | undefined =>
    isEidRead(validation) ? ICONS[validation.type] : IconType.ALERT,

  /** Yellow means a weak proof: typed by hand, taken from a sticker, or read on a later day. */
  getIconColorForIdentityValidation: (validation: IdentityValidation | undefined, visitDate: string): string => {
    if (!isEidRead(validation)) {
      return Colors.red500;
    }
    // The document decides about stickers, not the `BARCODE` type: a bar code scanned from another
    // document on the day of the visit stays teal. `isDateAfter` tells whether its second date is
    // later than its first, so the visit date must come first.
    const isWeakProof =
      validation.type === IdentityValidationType.MANUAL ||
      validation.documentType === IdentityDocumentType.VIGNETTE_BARCODE ||
      DateUtil.isDateAfter(visitDate, validation.dateElectronicReadout);
    return isWeakProof ? Colors.yellow500 : Colors.teal;
  },
};
