import { checkData, checkLeastLength, checkLength, checkPattern, type Verdict } from './codeChecks';
import { EidCodeMapper } from './EidCode';
import type { ScannedIdData } from './ScannedIdData';

/** The letter of the card number is left out on some cards. */
const QR_CODE = /\d;\d{11};B?\d{9};\d{8};\d{8}/g;

export const ForeignerCodeMapper = {
  mapBarcode: (text: string): ScannedIdData => ({ ssin: text.slice(0, 11) }),
  mapQrCode: EidCodeMapper.mapQrCode,
};

/** The identity card of somebody who isn't Belgian. */
export const ForeignerCodeValidator = {
  validateBarcode: (text: string): Verdict =>
    checkLeastLength(text, 11) ?? checkData(ForeignerCodeMapper.mapBarcode(text)),

  validateQrCode: (text: string): Verdict =>
    checkLength(text, 41, 42) ?? checkPattern(text, QR_CODE) ?? checkData(ForeignerCodeMapper.mapQrCode(text)),
};
