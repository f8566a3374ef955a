/*
 * Records how a patient's identity was established during a visit, with start values for two
 * situations and the validation of the result. The default describes a chip reading of an eID
 * card; the manual variant spreads that default first and then overrides the type, document and
 * reasons, so the order matters. Both leave the national number blank for the caller to fill in.
 */
import { object, string } from 'yup';

import { i18n } from '#/localisation/i18n';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import { DefaultManualInputReason, VIGNETTE_REASON } from '#/foundation/codes/ManualInputReason';
import { defaultStringSchema } from '#/foundation/schema/schemaBuilders';
import { ssinSchema } from '#/foundation/schema/ssinSchema';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';

/** How the patient's identity was checked during a visit. */
export interface IdentityValidation {
  type: IdentityValidationType;
  documentType: IdentityDocumentType;
  dateElectronicReadout?: string;
  ssin?: string;
  documentSerialNumber?: string;
  /**
   * The validation doesn't tie the reasons to `type`: a manual check without a reason passes it.
   */
  reasonManualInput?: string;
  reasonVignette?: string;
}

/**
 * A function rather than a constant, because the readout moment is the time of the call.
 */
export const defaultIdentityValidation = (): IdentityValidation => ({
  type: IdentityValidationType.CHIP,
  documentType: IdentityDocumentType.EID_CARD,
  dateElectronicReadout: DateFormatter.formatIso(DateUtil.newDate()),
  ssin: '',
});

/** For visits without the obligation to read a card; the caller adds the patient's national number. */
export const manualIdentityValidationCovid = (): IdentityValidation => ({
  ...defaultIdentityValidation(),
  type: IdentityValidationType.MANUAL,
  documentType: IdentityDocumentType.VIGNETTE_BARCODE,
  reasonManualInput: DefaultManualInputReason.TECHNICAL_DOWNTIME,
  reasonVignette: VIGNETTE_REASON,
});

/**
 * Limits `type` and `documentType` to the known codes. Each is checked by itself, not in
 * combination with the other.
 */
export const identityValidationScheme = () =>
  object({
    type: string().oneOf(Object.values(IdentityValidationType)).required(i18n.t('form.validation.required')),
    documentType: string().oneOf(Object.values(IdentityDocumentType)).required(i18n.t('form.validation.required')),
    dateElectronicReadout: defaultStringSchema(),
    ssin: ssinSchema(),
    documentSerialNumber: defaultStringSchema(),
    reasonManualInput: defaultStringSchema(),
    reasonVignette: defaultStringSchema(),
  });
