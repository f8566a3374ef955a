/*
 * Turns the text of a scanned code into its data by looking up a function, first by kind of code
 * and then by document type. Nothing here checks the text, so validation has to come first.
 */
import type { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import { AttestMutualityCodeMapper } from './AttestMutualityCode';
import { EidCodeMapper } from './EidCode';
import { ForeignerCodeMapper } from './ForeignerCode';
import { IsiPlusCodeMapper } from './IsiPlusCode';
import type { ScannedIdData } from './ScannedIdData';

type Mappers = { [Type in IdentityDocumentType]?: (text: string) => ScannedIdData };

const BARCODES: Mappers = {
  EID_CARD: EidCodeMapper.mapBarcode,
  FOREIGNER_CARD: ForeignerCodeMapper.mapBarcode,
  // `VignetteCodeValidator` accepts exactly 11 digits, so the whole text is the number and nothing
  // has to be cut out.
  VIGNETTE_BARCODE: ssin => ({ ssin }),
  ISIPLUS_CARD: IsiPlusCodeMapper.mapBarcode,
  ATTEST_MUTUALITY: AttestMutualityCodeMapper.mapBarcode,
};

const QR_CODES: Mappers = {
  EID_CARD: EidCodeMapper.mapQrCode,
  FOREIGNER_CARD: ForeignerCodeMapper.mapQrCode,
  ISIPLUS_CARD: IsiPlusCodeMapper.mapQrCode,
};

/** Extracts the numbers from a code that `ScannedCodeValidator` has accepted. */
export const ScannedCodeMapper = {
  mapRawCode(text: string, kind: IdentityValidationType, documentType: IdentityDocumentType): ScannedIdData {
    const isQrCode = kind === IdentityValidationType.QR_CODE;
    const map = (isQrCode ? QR_CODES : BARCODES)[documentType];
    // VIGNETTE_BARCODE and ATTEST_MUTUALITY have no QR entry and throw here, whereas the validator
    // returns a message for the same pair.
    if (!map) {
      throw new Error(`Unsupported document type ${documentType} for ${isQrCode ? 'qr code' : 'barcode'} mapping`);
    }
    return map(text);
  },
};
