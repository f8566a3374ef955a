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

/** For a photo that is named after its time: the nurse may choose the wound after she has photographed it. */
export const replaceSuffix = (photo: Attachment, suffix?: string): Attachment => {
  const [takenAt] = photo.fileName?.match(/^\d{4}-\d\d-\d\dT\d\d\.\d\d\.\d\d/) ?? [];
  return takenAt && suffix !== undefined
    ? { ...photo, fileName: `${takenAt}${suffix.replace(FORBIDDEN_CHARACTERS, '-')}.jpeg` }
    : photo;
};

/** A photo is named after the time when it was taken or chosen. Without a suffix, one from the gallery keeps its name. */
export const photoToAttachment = (photo: PickedFile, suffix?: string, taken: Date = new Date()): Attachment => {
  const ownName = suffix === undefined ? photo.name : undefined;
  const fileName = ownName ?? `${DateFormatter.formatIsoForDocument(taken)}.jpeg`;
  return replaceSuffix({ ...fileToAttachment(photo), fileName }, suffix);
};
