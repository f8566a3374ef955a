import { Linking, NativeEventEmitter, TurboModuleRegistry, type TurboModule } from 'react-native';
import type { Bluetooth, BluetoothState } from './bluetooth.types';

interface NativeBluetooth extends TurboModule {
  getState(): Promise<BluetoothState>;
  addListener(name: string): void;
  removeListeners(count: number): void;
}

const native = TurboModuleRegistry.get<NativeBluetooth>('BluetoothStateModule');

const openPage = (action: string) => {
  Linking.sendIntent(action).catch(() => console.warn(`[Bluetooth] The phone has no page for ${action}`));
};

export const bluetooth: Bluetooth = {
  watch(onState) {
    if (!native) {
      onState('unknown');
      return () => undefined;
    }
    let isWatching = true;
    let isChanged = false;
    const subscription = new NativeEventEmitter(native).addListener('bluetooth-state', (state: unknown) => {
      isChanged = true;
      onState(state as BluetoothState);
    });
    const reportPresent = (state: BluetoothState) => {
      if (isWatching && !isChanged) {
        onState(state);
      }
    };
    native.getState().then(reportPresent, () => reportPresent('unknown'));
    return () => {
      isWatching = false;
      subscription.remove();
    };
  },
  enable: () => openPage('android.bluetooth.adapter.action.REQUEST_ENABLE'),
  openSettings: () => openPage('android.settings.BLUETOOTH_SETTINGS'),
};
