/**
 * Lists where a document comes from; `NURSE` and `NURSE_UPLOAD` are separate values.
 */
export const DocumentSource = {
  MESSAGING: 'MESSAGING',
  IMPORT: 'IMPORT',
  NURSE: 'NURSE',
  NURSE_UPLOAD: 'NURSE_UPLOAD',
  VISITRA_UPLOAD: 'VISITRA_UPLOAD',
  UNKNOWN: 'UNKNOWN',
} as const;
export type DocumentSource = (typeof DocumentSource)[keyof typeof DocumentSource];
