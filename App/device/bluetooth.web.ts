import type { Bluetooth, BluetoothState } from './bluetooth.types';

const watchers = new Set<(state: BluetoothState) => void>();
let current: BluetoothState = 'on';

/** Simulates the phone's own switch. */
export const setBluetooth = (state: BluetoothState): void => {
  current = state;
  watchers.forEach(report => report(state));
};

export const bluetooth: Bluetooth = {
  watch(onState) {
    watchers.add(onState);
    onState(current);
    return () => void watchers.delete(onState);
  },
  enable: () => setBluetooth('on'),
  openSettings: () => console.log('[Bluetooth] Settings'),
};
