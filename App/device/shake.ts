import { Accelerometer } from 'expo-sensors';
import { detectShake } from './detectShake';
import type { OnShake } from './shake.types';

export const onShake: OnShake = action => {
  const subscription = Accelerometer.addListener(detectShake(action));
  return () => subscription.remove();
};
