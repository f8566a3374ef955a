import { getDocumentAsync } from 'expo-document-picker';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { launchCameraAsync, launchImageLibraryAsync, type ImagePickerResult } from 'expo-image-picker';

import { cameraFolder } from './cameraFolder';
import { localFiles } from './localFiles';

/** A file that the nurse picked or photographed. It lies where only the app deletes it. */
export interface PickedFile {
  name?: string;
  url: string;
  contentType?: string;
  /** In bytes. */
  size?: number;
}

interface PhotoLimits {
  /** Of the longer side, in pixels. */
  maxSide: number;
  /** From 0 to 1. */
  quality: number;
}

const FILE_TYPES = [
  'application/pdf',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'image/*',
  'video/*',
  'text/plain',
];

async function shrink(uri: string, { maxSide, quality }: PhotoLimits, fileName?: string | null): Promise<PickedFile> {
  // Read at that size: the phone's memory takes only a few whole pictures.
  const photo = ImageManipulator.manipulate(uri, { maxWidth: maxSide, maxHeight: maxSide });
  const drawn = await photo.renderAsync();
  const saved = await drawn.saveAsync({ format: SaveFormat.JPEG, compress: quality });
  // At once, not at the next clean-up.
  photo.release();
  drawn.release();
  const url = await localFiles.hold(saved.uri);
  // The picker's own copy, in full size.
  await localFiles.remove(uri);
  const { size } = await localFiles.read(url);
  return { name: fileName?.replace(/\.\w+$/, '.jpeg'), url, contentType: 'image/jpeg', size };
}

let isWaiting = false;

async function takeFirst(picking: Promise<ImagePickerResult>, limits: PhotoLimits): Promise<PickedFile | undefined> {
  isWaiting = true;
  const { assets } = await picking.finally(() => {
    isWaiting = false;
  });
  const [photo] = assets ?? [];
  return photo && shrink(photo.uri, limits, photo.fileName);
}

/** Each gives nothing when the nurse changes her mind. */
export const filePicker = {
  takePhoto: (limits: PhotoLimits) => takeFirst(launchCameraAsync({ mediaTypes: 'images' }), limits),

  /** The photo that the camera took since that moment, in milliseconds, while the phone ended the app behind it. */
  async findLeftPhoto(limits: PhotoLimits, since?: number): Promise<PickedFile | undefined> {
    const uri = await cameraFolder.tidy(since);
    return uri === undefined ? undefined : shrink(uri, limits);
  },

  /**
   * True at a start when Android has taken the app's window away behind the camera and left the app running: the picker
   * never answers then, and opens neither camera nor photos until the app is started anew.
   */
  isStuck: () => isWaiting,

  pickPhoto: (limits: PhotoLimits) => takeFirst(launchImageLibraryAsync({ mediaTypes: 'images' }), limits),

  async pickFiles(multiple: boolean): Promise<PickedFile[]> {
    const { assets } = await getDocumentAsync({ type: FILE_TYPES, multiple, copyToCacheDirectory: true });
    return Promise.all(
      (assets ?? []).map(async ({ name, uri, mimeType, size }) => ({
        name,
        url: await localFiles.hold(uri),
        contentType: mimeType,
        size,
      })),
    );
  },
};
