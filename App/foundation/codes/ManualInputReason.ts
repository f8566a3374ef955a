/**
 * Why an identity was entered by hand. Each table below contains the reasons for one situation, in the order of the
 * picker.
 */
export type ManualInputReason =
  | DefaultManualInputReason
  | MissingDocumentManualInputReason
  | ExecutedVisitManualInputReason
  | DelayedVisitManualInputReason;

export const DefaultManualInputReason = {
  DOCUMENT_WITHOUT_CHIP: 'DOCUMENT_WITHOUT_CHIP',
  READER_UNAVAILABLE: 'READER_UNAVAILABLE',
  TECHNICAL_DOWNTIME: 'TECHNICAL_DOWNTIME',
  DOCUMENT_UNAVAILABLE: 'DOCUMENT_UNAVAILABLE',
  READ_FORGOTTEN: 'READ_FORGOTTEN',
} as const;
export type DefaultManualInputReason = (typeof DefaultManualInputReason)[keyof typeof DefaultManualInputReason];

export const MissingDocumentManualInputReason = {
  NO_IDENTITY_DOCUMENT: 'NO_IDENTITY_DOCUMENT',
} as const;
export type MissingDocumentManualInputReason =
  (typeof MissingDocumentManualInputReason)[keyof typeof MissingDocumentManualInputReason];

export const ExecutedVisitManualInputReason = {
  TECHNICAL_DOWNTIME: 'TECHNICAL_DOWNTIME',
  DOCUMENT_UNAVAILABLE: 'DOCUMENT_UNAVAILABLE',
  READ_FORGOTTEN: 'READ_FORGOTTEN',
} as const;
export type ExecutedVisitManualInputReason =
  (typeof ExecutedVisitManualInputReason)[keyof typeof ExecutedVisitManualInputReason];

export const DelayedVisitManualInputReason = {
  DOCUMENT_UNAVAILABLE: 'DOCUMENT_UNAVAILABLE',
  READ_FORGOTTEN: 'READ_FORGOTTEN',
} as const;
export type DelayedVisitManualInputReason =
  (typeof DelayedVisitManualInputReason)[keyof typeof DelayedVisitManualInputReason];

export const MANUAL_INPUT_REASON_TRANSLATION_KEY_PREFIX = 'manualInputReason.';

/** The reason stored with every identity validated by a mutuality sticker. */
export const VIGNETTE_REASON = 'MISSING_IDENTITY_DOCUMENT';
