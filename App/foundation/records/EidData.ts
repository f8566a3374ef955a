import type { CardContent } from '#/device/cardReader.types';

/** Identity data as written on the card; also used for data that was typed or scanned. */
export interface EidData extends CardContent {
  /** A data URL, once the picture has been read. */
  photo?: string;
}

export const initialEidData = (): EidData => ({
  firstName: '',
  lastName: '',
  gender: '',
  birthDate: '',
  placeOfBirth: '',
  address: '',
  postalCode: '',
  city: '',
  ssin: '',
  documentType: '',
  docTypeInt: 0,
  validUntil: '',
  nationality: '',
});
