import { getDocumentAsync } from 'expo-document-picker';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  launchCameraAsync,
  launchImageLibraryAsync,
  type ImagePickerAsset,
  type ImagePickerResult,
} from 'expo-image-picker';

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

async function shrink({ uri, width, height, fileName }: ImagePickerAsset, limits: PhotoLimits): Promise<PickedFile> {
  const photo = ImageManipulator.manipulate(uri);
  if (Math.max(width, height) > limits.maxSide) {
    photo.resize(width > height ? { width: limits.maxSide } : { height: limits.maxSide });
  }
  const drawn = await photo.renderAsync();
  const saved = await drawn.saveAsync({ format: SaveFormat.JPEG, compress: limits.quality });
  // Each holds a whole picture, of which the phone's memory takes only a few: not until the next clean-up.
  photo.release();
  drawn.release();
  const url = await localFiles.hold(saved.uri);
  // The picker's own copy, in full size.
  await localFiles.remove(uri);
  const { size } = await localFiles.read(url);
  return { name: fileName?.replace(/\.\w+$/, '.jpeg'), url, contentType: 'image/jpeg', size };
}

async function takeFirst({ assets }: ImagePickerResult, limits: PhotoLimits): Promise<PickedFile | undefined> {
  const [photo] = assets ?? [];
  return photo && shrink(photo, limits);
}

/** Each gives nothing when the nurse changes her mind. */
export const filePicker = {
  takePhoto: async (limits: PhotoLimits) => takeFirst(await launchCameraAsync({ mediaTypes: 'images' }), limits),

  pickPhoto: async (limits: PhotoLimits) => takeFirst(await launchImageLibraryAsync({ mediaTypes: 'images' }), limits),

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
