import {
  AuthenticationType,
  authenticateAsync,
  hasHardwareAsync,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { Platform } from 'react-native';

import { Biometry, type Biometrics } from './biometrics.types';

async function nameSensor(): Promise<Biometry> {
  // Android doesn't tell which of its sensors it will use.
  if (Platform.OS !== 'ios') {
    return Biometry.BIOMETRICS;
  }
  const types = await supportedAuthenticationTypesAsync();
  return types.includes(AuthenticationType.FACIAL_RECOGNITION) ? Biometry.FACE_ID : Biometry.TOUCH_ID;
}

export const biometrics: Biometrics = {
  findSensor: async () =>
    (await hasHardwareAsync())
      ? { biometry: await nameSensor(), isEmpty: !(await isEnrolledAsync()) }
      : { isEmpty: true },
  confirm: async ({ message, cancel }) => {
    // The phone's own code isn't accepted instead: colleagues may know it.
    const { success } = await authenticateAsync({
      promptMessage: message,
      cancelLabel: cancel,
      disableDeviceFallback: true,
    });
    return success;
  },
};
