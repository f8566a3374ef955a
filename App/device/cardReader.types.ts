/** The data on the chip of an identity card, in the card's own wording. */
export interface CardContent {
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
}

/** Base64 of the DER form, without marker lines. */
export interface CardCertificates {
  authenticationCertificate: string;
  caCertificate: string;
  rootCaCertificate: string;
}

/** Every failure is an error whose message is a code of `EidError`. */
export interface CardReader {
  /** Connects to a reader of this model; the result comes as events. Without a model, `initialised` is false. */
  initConnection(reader?: string): void;
  closeConnection(): void;
  readCard(): Promise<CardContent>;
  /** The picture is a JPEG in base64, without a prefix. */
  readPicture(): Promise<{ picture: string; ssin: string }>;
  cancelReadCard(): void;
  readCertificates(): Promise<CardCertificates>;
  /** Fails with "TWO_ATTEMPTS_LEFT", "ONE_ATTEMPT_LEFT" or "PIN_BLOCKED" when the PIN is wrong. */
  verifyPin(pin: string): Promise<void>;
  /** Signs a SHA-256 digest in base64. Returns base64, or the text "ERROR". */
  signJWT(digest: string, algorithm: string): Promise<string>;
}

export interface CardReaderEvents {
  'card-inserted': { isCardInserted: boolean };
  /** The answer to `initConnection`. */
  initialised: { initialised: boolean };
  'reader-connection': { isReaderConnected: boolean };
}

export interface CardReaderEmitter {
  addListener<Name extends keyof CardReaderEvents>(
    name: Name,
    listener: (event: CardReaderEvents[Name]) => void,
  ): { remove(): void };
}
