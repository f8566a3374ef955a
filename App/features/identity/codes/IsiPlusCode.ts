/*
 * Reads the fields of a card from its barcode or from the XML-like text of its QR code. The
 * validators check the shape first and map the text only if that gives no error.
 */
import { checkData, checkLength, checkPattern, type CodeError } from './codeChecks';
import type { ScannedIdData } from './ScannedIdData';

const DATE = String.raw`\d{4}-\d\d-\d\d`;
const element = (name: string, content: string) => `<${name}>${content}</${name}>`;

/**
 * 11 digits, a zero and 10 digits make 22; the mapper skips the zero by slicing from 12.
 */
const BARCODE = /\d{11}0\d{10}/g;
const QR_CODE = new RegExp(
  [
    String.raw`<isi c="${DATE}T\d\d:\d\d:\d\d.\d{3}Z">`,
    element(
      'identity',
      [
        element('ssin', String.raw`\d{11}`),
        element('ln', String.raw`\D+`),
        element('gn', String.raw`\D+`),
        element('b', DATE),
        element('g', String.raw`\w`),
      ].join(''),
    ),
    element('card', element('n', String.raw`\d{10}`) + element('s', DATE) + element('e', DATE)),
    // Not greedy: otherwise two codes on one line would match as one.
    element('i', '.*?'),
    '</isi>',
  ].join(''),
  'g',
);

/**
 * Takes the text between the first opening tag and the closing tag after it, or the fallback if
 * there is no such opening tag.
 */
const readElement = (text: string, name: string) => text.split(`<${name}>`)[1]?.split(`</${name}>`)[0] ?? '';

export const IsiPlusCodeMapper = {
  mapBarcode: (text: string): ScannedIdData => ({ ssin: text.slice(0, 11), cardNumber: text.slice(12) }),

  mapQrCode(text: string): ScannedIdData {
    // Starts at the card, so that its short element names aren't looked up in the identity part.
    const card = text.slice(text.indexOf('<card>'));
    return {
      ssin: readElement(text, 'ssin'),
      cardNumber: readElement(card, 'n'),
      expirationDate: readElement(card, 'e'),
    };
  },
};

/** The card of the social security for those without an eID, children above all. */
export const IsiPlusCodeValidator = {
  validateBarcode: (text: string): CodeError =>
    checkLength(text, 22) ?? checkPattern(text, BARCODE) ?? checkData(IsiPlusCodeMapper.mapBarcode(text)),

  // Has no length check, because the ln and gn elements vary in length.
  validateQrCode: (text: string): CodeError =>
    checkPattern(text, QR_CODE) ?? checkData(IsiPlusCodeMapper.mapQrCode(text)),
};
