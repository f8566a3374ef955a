/*
 * Takes the ssin from the first 11 characters of a barcode and ignores the rest; the length is
 * checked before the data.
 */
import { checkData, checkLeastLength, type CodeError } from './codeChecks';
import type { ScannedIdData } from './ScannedIdData';

export const AttestMutualityCodeMapper = {
  mapBarcode: (text: string): ScannedIdData => ({ ssin: text.slice(0, 11) }),
};

/** The certificate of a socially insured person. */
export const AttestMutualityCodeValidator = {
  validateBarcode: (text: string): CodeError =>
    checkLeastLength(text, 11) ?? checkData(AttestMutualityCodeMapper.mapBarcode(text)),
};
