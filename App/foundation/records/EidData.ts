import type { CardContent } from '#/device/cardReader.types';

/** The identity data of a card, as the card words it; also used for data that was typed in or scanned. */
export interface EidData extends CardContent {
  /** "data:image/jpeg;base64," and the picture, once it has been read. */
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
