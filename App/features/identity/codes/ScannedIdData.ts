/** The data in the code on an identity document. */
export interface ScannedIdData {
  ssin: string;
  /** As the code has it: an eID card's barcode lacks the first three digits. */
  cardNumber?: string;
  /** "yyyy-MM-dd"; only QR codes have it. */
  expirationDate?: string;
}
