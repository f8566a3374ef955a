import type { PickedFile } from '#/device/filePicker';
import { randomUUID } from '#/device/uuid';
import type { Attachment } from '#/foundation/records/Document';
import { DateFormatter } from '#/foundation/util/DateFormatter';

// Not allowed in file names on Android and Windows.
const FORBIDDEN_CHARACTERS = /[\\/:*?"<>|]/g;

/** The id is random, because two different files may have the same name. */
export const fileToAttachment = ({ name = '', url, contentType = '*/*', size = 0 }: PickedFile): Attachment => ({
  fileId: randomUUID(),
  fileName: name,
  url,
  contentType,
  size,
});

/** A photo is named after the time when it was taken or chosen. Without a suffix, one from the gallery keeps its name. */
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
