import { getDocumentAsync } from 'expo-document-picker';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { launchCameraAsync, launchImageLibraryAsync, type ImagePickerResult } from 'expo-image-picker';

import { cameraFolder } from './cameraFolder';
import { localFiles } from './localFiles';

/** A photo, stored where only the app deletes it, or a picked document, which still has to be copied there. */
export interface PickedFile {
  name?: string;
  url: string;
  contentType?: string;
  /** In bytes. */
  size?: number;
}

interface PhotoLimits {
  /** The length of the longer side, in pixels. */
  maxSide: number;
  /** JPEG quality, from 0 to 1. */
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
  // Decoded at that size: a few full-size photos would fill the phone's memory.
  const photo = ImageManipulator.manipulate(uri, { maxWidth: maxSide, maxHeight: maxSide });
  const resized = await photo.renderAsync();
  const saved = await resized.saveAsync({ format: SaveFormat.JPEG, compress: quality });
  // Frees the memory now, not at the next garbage collection.
  photo.release();
  resized.release();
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

/** Each returns nothing when the nurse cancels. */
export const filePicker = {
  async takePhoto(limits: PhotoLimits): Promise<PickedFile | undefined> {
    const photo = await takeFirst(launchCameraAsync({ mediaTypes: 'images' }), limits);
    // Its name is that of a temporary file.
    return photo && { ...photo, name: undefined };
  },

  /** The photo taken since that time, in milliseconds, while Android had ended the app behind the camera. */
  async findLeftPhoto(limits: PhotoLimits, since?: number): Promise<PickedFile | undefined> {
    const uri = await cameraFolder.keepLastPhoto(since);
    return uri === undefined ? undefined : shrink(uri, limits);
  },

  /**
   * If this is true when the app mounts, Android has destroyed the activity behind the camera but left JavaScript
   * running: the picker then never resolves, and opens neither camera nor gallery until the app restarts.
   */
  isStuck: () => isWaiting,

  pickPhoto: (limits: PhotoLimits) => takeFirst(launchImageLibraryAsync({ mediaTypes: 'images' }), limits),

  /** The documents stay where they are. Copy them at once, with `localFiles.hold`: the picker would freeze the app. */
  async pickFiles(multiple: boolean): Promise<PickedFile[]> {
    const { assets } = await getDocumentAsync({ type: FILE_TYPES, multiple, copyToCacheDirectory: false });
    return (assets ?? []).map(({ name, uri, mimeType, size }) => ({ name, url: uri, contentType: mimeType, size }));
  },
};
