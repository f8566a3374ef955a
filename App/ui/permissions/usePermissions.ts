import { useCallback, useState } from 'react';
import { requestCamera, requestCardReader, requestStorage } from './permissionRequests';

/** Asks for what camera, card reader and files need. Each request tells the nurse by itself what she has refused. */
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
