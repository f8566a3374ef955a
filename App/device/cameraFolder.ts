import { Directory, File, Paths } from 'expo-file-system';
import type { CameraFolder } from './cameraFolder.types';

/**
 * The one of expo-image-picker. Its own `getPendingResultAsync` gives nothing in a new run: the phone reports the photo
 * before the app's modules are there to hear it.
 */
const folder = new Directory(Paths.cache, 'ImagePicker');

export const cameraFolder: CameraFolder = {
  async tidy(since = Infinity) {
    const files = folder.exists ? folder.list().filter(entry => entry instanceof File) : [];
    const getTime = (file: File) => file.modificationTime ?? 0;
    // One without content was made for a photo that the nurse didn't take.
    const [photo] = files
      .filter(file => file.size > 0 && getTime(file) >= since)
      .sort((one, other) => getTime(other) - getTime(one));
    files.filter(file => file !== photo).forEach(file => file.delete());
    return photo?.uri;
  },
};
