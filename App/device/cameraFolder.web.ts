import type { CameraFolder } from './cameraFolder.types';

const KEY = 'photoLeftByCamera';

/** A browser's camera leaves nothing behind. This one finds the data URI that a test has put there, to play a phone's. */
export const cameraFolder: CameraFolder = {
  async tidy(since) {
    const photo = localStorage.getItem(KEY) ?? undefined;
    localStorage.removeItem(KEY);
    return since === undefined ? undefined : photo;
  },
};
