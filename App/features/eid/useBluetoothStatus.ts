import { useEffect, useState } from 'react';
import { bluetooth } from '#/device/bluetooth';
import type { BluetoothState } from '#/device/bluetooth.types';

type BluetoothStatus = 'ON' | 'OFF';

const STATUSES: Record<BluetoothState, BluetoothStatus | undefined> = { on: 'ON', off: 'OFF', unknown: undefined };

export function useBluetoothStatus() {
  const [status, setStatus] = useState<BluetoothStatus>();
  useEffect(() => bluetooth.watch(state => setStatus(STATUSES[state])), []);
  return { status, enableBluetooth: bluetooth.enable };
}
