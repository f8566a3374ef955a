/** The steps that are shown while a card is processed. Each value is also its translation key. */
export const EidProgress = {
  READING_EID: 'eidReading',
  PROCESSING_DATA: 'processingData',
  PHOTO_UPLOAD: 'photoUpload',
  UPDATE_DATA: 'updatePatientData',
} as const;
export type EidProgress = (typeof EidProgress)[keyof typeof EidProgress];
