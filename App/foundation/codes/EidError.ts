/** The error codes of the card reader. */
export const EidError = {
  EXPIRED: 'expired',
  DATA_EMPTY: 'dataEmpty',
  CARD_NOT_SUPPORTED: 'cardNotSupported',
  CARD_NOT_FOUND: 'noCard',
  READER_NOT_FOUND: 'readerNotFound',
  READER_NOT_SUPPORTED: 'readerNotSupported',
  DEFAULT_ERROR: 'defaultError',
  UNKNOWN_ERROR: 'unknownError',
  POWER_ON_FAILED: 'powerOnFailed',
  PICTURE_FAILED: 'pictureFailed',
  NOT_INITIALIZED: 'notInitialized',
  CERTIFICATE_ENCODING_ERROR: 'certificateEncodingException',
} as const;
export type EidError = (typeof EidError)[keyof typeof EidError];

/** After these errors the app reads the card again without asking the nurse. */
export const RETRY_ERRORS: readonly EidError[] = [
  EidError.CARD_NOT_SUPPORTED,
  EidError.DEFAULT_ERROR,
  EidError.DATA_EMPTY,
  EidError.READER_NOT_FOUND,
  EidError.POWER_ON_FAILED,
  EidError.UNKNOWN_ERROR,
  EidError.CERTIFICATE_ENCODING_ERROR,
  EidError.CARD_NOT_FOUND,
];
