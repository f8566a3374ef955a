import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { selectAccessToken } from '#/core/auth/authSelectors';
import { selectEidReader } from '#/core/config/configSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectIsInitialized } from '#/data/eid/eidSelectors';
import { setCardInserted, setInitialized, setReaderConnection } from '#/data/eid/eidSlice';
import { BluetoothEmitter, EidReaderModule } from '#/device/cardReader';
import { isEmulator } from '#/device/isEmulator';
import { showInfoMessage } from '#/foundation/feedback/messages';
import { usePermissions } from '#/ui/permissions/usePermissions';
import { useBluetoothStatus } from './useBluetoothStatus';

/** Keeps the app connected to the reader that the nurse has chosen. */
export function useEidConnection() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { checkAndroidCardReaderPermissions } = usePermissions();
  const { status, enableBluetooth } = useBluetoothStatus();
  const reader = useAppSelector(selectEidReader);
  const isInitialized = useAppSelector(selectIsInitialized);
  // Signing out clears the reader's state. Connecting again makes the reader report it.
  const isSignedIn = useAppSelector(state => selectAccessToken(state) !== undefined);

  // Subscribes before connecting, because the reader answers with an event.
  useEffect(() => {
    const listeners = [
      BluetoothEmitter.addListener('initialised', ({ initialised }) => dispatch(setInitialized(initialised))),
      BluetoothEmitter.addListener('reader-connection', ({ isReaderConnected }) => {
        if (!isReaderConnected) {
          dispatch(setCardInserted(false));
        }
        dispatch(setReaderConnection(isReaderConnected));
      }),
    ];
    return () => listeners.forEach(listener => listener.remove());
  }, [dispatch]);

  const handleBluetoothChange = useEffectEvent(() => {
    if (isEmulator()) {
      return;
    }
    if (status === 'ON' && !isInitialized) {
      void checkAndroidCardReaderPermissions(() => EidReaderModule.initConnection(reader));
    } else if (status === 'OFF') {
      showInfoMessage(
        t('errorMessages.eidReaderErrors.bluetoothDisabled.title'),
        t('errorMessages.eidReaderErrors.bluetoothDisabled.message'),
        enableBluetooth,
      );
      if (isInitialized) {
        EidReaderModule.closeConnection();
        // Without this, the connection would count as open when Bluetooth is back.
        dispatch(setInitialized(false));
      }
    }
  });
  useEffect(() => handleBluetoothChange(), [status, reader, isSignedIn]);
}
