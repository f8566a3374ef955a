/** What the code on an identity document tells. */
export interface ScannedIdData {
  ssin: string;
  /** As the code has it: an eID card's barcode lacks the first three digits. */
  cardNumber?: string;
  /** "yyyy-MM-dd"; only QR codes have it. */
  expirationDate?: string;
}
