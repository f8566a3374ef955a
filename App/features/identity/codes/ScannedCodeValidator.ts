/*
 * Picks the check for a scanned text by kind of code and document type, and passes its result on
 * unchanged. The two tables cover the same pairs as those of `ScannedCodeMapper`, so a text
 * accepted here finds a mapping function there. A pair added to one file needs its counterpart in
 * the other.
 */
import type { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import { AttestMutualityCodeValidator } from './AttestMutualityCode';
import type { CodeError } from './codeChecks';
import { EidCodeValidator } from './EidCode';
import { ForeignerCodeValidator } from './ForeignerCode';
import { IsiPlusCodeValidator } from './IsiPlusCode';
import { VignetteCodeValidator } from './VignetteCode';

type Validators = { [Type in IdentityDocumentType]?: (text: string) => CodeError };

const BARCODES: Validators = {
  EID_CARD: EidCodeValidator.validateBarcode,
  FOREIGNER_CARD: ForeignerCodeValidator.validateBarcode,
  VIGNETTE_BARCODE: VignetteCodeValidator.validateBarcode,
  ISIPLUS_CARD: IsiPlusCodeValidator.validateBarcode,
  ATTEST_MUTUALITY: AttestMutualityCodeValidator.validateBarcode,
};

const QR_CODES: Validators = {
  EID_CARD: EidCodeValidator.validateQrCode,
  FOREIGNER_CARD: ForeignerCodeValidator.validateQrCode,
  ISIPLUS_CARD: IsiPlusCodeValidator.validateQrCode,
};

/** Checks whether a scanned text is the code of a document. */
export const ScannedCodeValidator = {
  validate(text: string, kind: IdentityValidationType, documentType: IdentityDocumentType): CodeError {
    const isQrCode = kind === IdentityValidationType.QR_CODE;
    // Every kind except QR_CODE uses the barcode table. A document type without an entry gives
    // undefined, which becomes an error message below instead of an exception.
    const validate = (isQrCode ? QR_CODES : BARCODES)[documentType];
    return validate
      ? validate(text)
      : `Unsupported document type ${documentType} for ${isQrCode ? 'QR code' : 'barcode'} scanning`;
  },
};
