import type { CameraFolder } from './cameraFolder.types';

const KEY = 'photoLeftByCamera';

/** A browser's camera has no such folder: tests put a data URI into the local storage instead. */
export const cameraFolder: CameraFolder = {
  async keepLastPhoto(since) {
    const photo = localStorage.getItem(KEY) ?? undefined;
    localStorage.removeItem(KEY);
    return since === undefined ? undefined : photo;
  },
};
