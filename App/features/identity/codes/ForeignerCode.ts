import { checkData, checkLeastLength, checkLength, checkPattern, type CodeError } from './codeChecks';
import { EidCodeMapper } from './EidCode';
import type { ScannedIdData } from './ScannedIdData';

/** Some cards leave out the "B" of the card number. */
const QR_CODE = /\d;\d{11};B?\d{9};\d{8};\d{8}/g;

export const ForeignerCodeMapper = {
  mapBarcode: (text: string): ScannedIdData => ({ ssin: text.slice(0, 11) }),
  mapQrCode: EidCodeMapper.mapQrCode,
};

/** The identity card of somebody who isn't Belgian. */
export const ForeignerCodeValidator = {
  validateBarcode: (text: string): CodeError =>
    checkLeastLength(text, 11) ?? checkData(ForeignerCodeMapper.mapBarcode(text)),

  validateQrCode: (text: string): CodeError =>
    checkLength(text, 41, 42) ?? checkPattern(text, QR_CODE) ?? checkData(ForeignerCodeMapper.mapQrCode(text)),
};
