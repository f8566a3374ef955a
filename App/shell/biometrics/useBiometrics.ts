import { useEffect, useState } from 'react';
import { biometrics } from '#/device/biometrics';
import { Biometry, type BiometricSensor } from '#/device/biometrics.types';

const NO_SENSOR: BiometricSensor = { isEmpty: true };

/** What the phone offers to unlock the app with, besides the PIN. */
export const useBiometrics = () => {
  const [sensor, setSensor] = useState(NO_SENSOR);
  useEffect(() => {
    biometrics.findSensor().then(setSensor, () => {
      console.log('[useBiometrics] The phone does not tell whether it has a sensor');
    });
  }, []);

  const { biometry, isEmpty } = sensor;
  return {
    biometry,
    /** Whether a face or finger is enrolled. */
    isReady: biometry !== undefined && !isEmpty,
    // Face ID is allowed in the phone's own settings, so the way there is also offered before a face is enrolled.
    shouldShowBiometrics: biometry !== undefined && (!isEmpty || biometry === Biometry.FACE_ID),
  };
};
