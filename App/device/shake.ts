import { Accelerometer } from 'expo-sensors';
import { detectShake } from './detectShake';
import type { OnShake } from './shake.types';

/**
 * A shaken phone changes direction up to ten times a second. Without HIGH_SAMPLING_RATE_SENSORS, Android would report
 * only five values a second.
 */
const INTERVAL_MS = 50;

export const onShake: OnShake = action => {
  Accelerometer.setUpdateInterval(INTERVAL_MS);
  const subscription = Accelerometer.addListener(detectShake(action));
  return () => subscription.remove();
};
