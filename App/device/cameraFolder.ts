import { Directory, File, Paths } from 'expo-file-system';
import type { CameraFolder } from './cameraFolder.types';

/**
 * Cache folder of expo-image-picker. Its `getPendingResultAsync` doesn't help after a restart: Android reports the
 * photo before the app's modules are loaded.
 */
const folder = new Directory(Paths.cache, 'ImagePicker');

export const cameraFolder: CameraFolder = {
  async keepLastPhoto(since = Infinity) {
    const files = folder.exists ? folder.list().filter(entry => entry instanceof File) : [];
    const getTime = (file: File) => file.modificationTime ?? 0;
    // An empty file belongs to a photo that the nurse then didn't take.
    const [photo] = files
      .filter(file => file.size > 0 && getTime(file) >= since)
      .sort((one, other) => getTime(other) - getTime(one));
    files.filter(file => file !== photo).forEach(file => file.delete());
    return photo?.uri;
  },
};
