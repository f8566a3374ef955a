import { isDevice } from 'expo-device';

/** An emulator has no Bluetooth. */
export const isEmulator = (): boolean => !isDevice;
