import type { PickedFile } from '#/device/filePicker';
import { randomUUID } from '#/device/uuid';
import type { Attachment } from '#/foundation/records/Document';
import { DateFormatter } from '#/foundation/util/DateFormatter';

// Neither Android nor the nurse's computer keeps a file with these in its name.
const FORBIDDEN_CHARACTERS = /[\\/:*?"<>|]/g;

/** The id is new, not the name: two different files may share theirs. */
export const fileToAttachment = ({ name = '', url, contentType = '*/*', size = 0 }: PickedFile): Attachment => ({
  fileId: randomUUID(),
  fileName: name,
  url,
  contentType,
  size,
});

/** With a suffix a photo is named after the time at which it was taken, else it keeps the camera's name. */
export const photoToAttachment = (photo: PickedFile, suffix?: string, taken: Date = new Date()): Attachment => {
  const takenAt = DateFormatter.formatIsoForDocument(taken);
  return {
    ...fileToAttachment(photo),
    fileName:
      suffix === undefined
        ? (photo.name ?? `${takenAt}.jpeg`)
        : `${takenAt}${suffix.replace(FORBIDDEN_CHARACTERS, '-')}.jpeg`,
  };
};
