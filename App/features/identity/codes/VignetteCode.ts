import { checkData, checkLength, checkPattern, type CodeError } from './codeChecks';

const BARCODE = /\d{11}/g;

/** A sticker of the health insurance: the national number and nothing else. */
export const VignetteCodeValidator = {
  validateBarcode: (text: string): CodeError =>
    checkLength(text, 11) ?? checkPattern(text, BARCODE) ?? checkData({ ssin: text }),
};
