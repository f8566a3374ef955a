/**
 * The two outcomes of an upload, as values and type.
 */
export const AttachmentUploadStatus = { SUCCEEDED: 'SUCCEEDED', FAILED: 'FAILED' } as const;
export type AttachmentUploadStatus = (typeof AttachmentUploadStatus)[keyof typeof AttachmentUploadStatus];
