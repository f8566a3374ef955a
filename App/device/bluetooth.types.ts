/** "unknown" also stands for a phone that has no Bluetooth or doesn't let the app use it. */
export type BluetoothState = 'on' | 'off' | 'unknown';

export interface Bluetooth {
  /** Reports the present state and each change. Gives the function that ends it. */
  watch(onState: (state: BluetoothState) => void): () => void;
  /** Asks the nurse to switch it on; the watch tells whether she did. */
  enable(): void;
  /** The phone's own page about Bluetooth. */
  openSettings(): void;
}
