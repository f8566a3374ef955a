/** The identity data of a card, as the card words it; also used for data that was typed in or scanned. */
export interface EidData {
  firstName: string;
  lastName: string;
  /** The card's gender letter. */
  gender: string;
  birthDate: string;
  placeOfBirth: string;
  /** Street, number and box on one line, possibly followed by a sub-municipality in parentheses. */
  address: string;
  postalCode: string;
  city: string;
  ssin: string;
  cardNumber?: string;
  documentType: string;
  docTypeInt: number;
  validUntil: string;
  /** The nationality's description, not its code. */
  nationality: string;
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
