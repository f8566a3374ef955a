import type { PickedFile } from '#/device/filePicker';
import type { Attachment } from '#/foundation/records/Document';
import { DateFormatter } from '#/foundation/util/DateFormatter';

// Neither Android nor the nurse's computer keeps a file with these in its name.
const FORBIDDEN_CHARACTERS = /[\\/:*?"<>|]/g;

/** Files are told apart by their names, so two with the same name count as one. */
export const fileToAttachment = ({ name = '', url, contentType = '*/*', size = 0 }: PickedFile): Attachment => ({
  fileId: name,
  fileName: name,
  url,
  contentType,
  size,
});

/** A photo keeps the camera's name as its id; with a suffix it is shown under the time at which it was taken. */
export const photoToAttachment = (photo: PickedFile, suffix?: string, taken: Date = new Date()): Attachment => {
  const takenAt = DateFormatter.formatIsoForDocument(taken);
  const name = photo.name ?? `${takenAt}.jpeg`;
  return {
    ...fileToAttachment(photo),
    fileId: name.replace(/\.[^.]*$/, ''),
    fileName: suffix === undefined ? name : `${takenAt}${suffix.replace(FORBIDDEN_CHARACTERS, '-')}.jpeg`,
  };
};
