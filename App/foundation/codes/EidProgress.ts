/** The steps shown while a card is processed; each value is also the key of the step's text. */
export const EidProgress = {
  READING_EID: 'eidReading',
  PROCESSING_DATA: 'processingData',
  PHOTO_UPLOAD: 'photoUpload',
  UPDATE_DATA: 'updatePatientData',
} as const;
export type EidProgress = (typeof EidProgress)[keyof typeof EidProgress];
