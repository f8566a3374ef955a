/** "unknown" also stands for a phone that has no Bluetooth or doesn't let the app use it. */
export type BluetoothState = 'on' | 'off' | 'unknown';

export interface Bluetooth {
  /** Reports the current state and each change. Returns the function that stops it. */
  watch(onState: (state: BluetoothState) => void): () => void;
  /** Asks the nurse to switch it on; `watch` reports whether she did. */
  enable(): void;
  /** The phone's own page about Bluetooth. */
  openSettings(): void;
}
