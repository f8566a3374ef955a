/*
 * Splits a barcode or QR code into its fields. The validators check length, pattern and data in
 * that order and stop at the first error, so they map only text of the right shape.
 */
import { checkData, checkLength, checkPattern, type CodeError } from './codeChecks';
import type { ScannedIdData } from './ScannedIdData';

const BARCODE = /\d{11}\d{9}/g;
const QR_CODE = /\d;\d{11};\d{12};\d{8};\d{8}/g;

export const EidCodeMapper = {
  mapBarcode: (text: string): ScannedIdData => ({ ssin: text.slice(0, 11), cardNumber: text.slice(11) }),

  mapQrCode(text: string): ScannedIdData {
    const [, ssin = '', cardNumber, date = ''] = text.split(';');
    // Uses the first of the two dates: 20300115 becomes 2030-01-15.
    return { ssin, cardNumber, expirationDate: `${date.slice(0, 4)}-${date.slice(4, 6)}-${date.slice(6, 8)}` };
  },
};

/** A Belgian's identity card. */
export const EidCodeValidator = {
  validateBarcode: (text: string): CodeError =>
    checkLength(text, 20) ?? checkPattern(text, BARCODE) ?? checkData(EidCodeMapper.mapBarcode(text)),

  validateQrCode: (text: string): CodeError =>
    checkLength(text, 44) ?? checkPattern(text, QR_CODE) ?? checkData(EidCodeMapper.mapQrCode(text)),
};
