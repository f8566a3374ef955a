import { useCallback, useState } from 'react';
import { requestCamera, requestCardReader, requestStorage } from './permissionRequests';

/** Requests permissions for the camera, the card reader and files. Shows a message when the nurse refuses. */
export const usePermissions = () => {
  const [hasCameraPermission, setHasCameraPermission] = useState(false);
  const checkCameraPermission = useCallback(async (...reactions: Parameters<typeof requestCamera>) => {
    if (await requestCamera(...reactions)) {
      setHasCameraPermission(true);
    }
  }, []);
  return {
    hasCameraPermission,
    checkCameraPermission,
    checkAndroidCardReaderPermissions: requestCardReader,
    checkAndroidStoragePermission: requestStorage,
  };
};
