const OWN_VENDOR = process.env.EXPO_PUBLIC_READER_VENDOR ?? 'Mireval';
const EXTERNAL_VENDOR = process.env.EXPO_PUBLIC_EXTERNAL_READER_VENDOR ?? 'Extern';

/** Models of card reader. Each value is the name that the native module connects to. */
export const EidReader = {
  BR301: 'bR301',
  BLE: 'bR301BLE',
  BLEv2: `bR301BLE - ${OWN_VENDOR}`,
  BLEv2_external: `bR301BLE - ${EXTERNAL_VENDOR}`,
} as const;
export type EidReader = (typeof EidReader)[keyof typeof EidReader];
