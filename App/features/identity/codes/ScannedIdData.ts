/** The data in the code on an identity document. */
export interface ScannedIdData {
  ssin: string;
  /** The number in the code. An eID card's barcode lacks the first three digits. */
  cardNumber?: string;
  /** "yyyy-MM-dd"; only QR codes have it. */
  expirationDate?: string;
}
