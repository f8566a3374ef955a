import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUseTouch } from '#/core/user/userSelectors';
import { setUseTouch } from '#/core/user/userSlice';
import { biometrics } from '#/device/biometrics';
import { Biometry } from '#/device/biometrics.types';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { useBiometrics } from '#/shell/biometrics/useBiometrics';

interface Props {
  onSuccess: (biometry: Biometry) => void;
  onPermissionRevoked?: () => void;
}

/**
 * Opens the phone's own biometric prompt; the first time, it asks whether the nurse wants that. The PIN stays usable.
 */
export const EnterBiometricsModal = ({ onSuccess, onPermissionRevoked }: Props) => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { biometry, isReady } = useBiometrics();
  const isAllowed = useAppSelector(selectUseTouch);

  const ask = () => {
    const isTouchId = biometry === Biometry.TOUCH_ID;
    showAlertWithButtons(
      t(isTouchId ? 'biometricsPermissionPopup.touchIdTitle' : 'biometricsPermissionPopup.fingerprintTitle'),
      t(isTouchId ? 'biometricsPermissionPopup.touchIdMessage' : 'biometricsPermissionPopup.fingerprintMessage'),
      [
        {
          text: t('biometricsPermissionPopup.doNotAllow'),
          style: 'cancel',
          onPress: () => {
            dispatch(setUseTouch(false));
            onPermissionRevoked?.();
          },
        },
        { text: t('biometricsPermissionPopup.ok'), onPress: () => dispatch(setUseTouch(true)) },
      ],
      { showsOnLockScreen: true },
    );
  };

  const prompt = async (sensor: Biometry) => {
    const texts = { message: t('biometricsPermissionPopup.confirmWithFingerprint'), cancel: t('cancel') };
    try {
      if (await biometrics.confirm(texts)) {
        onSuccess(sensor);
      }
    } catch {
      console.log('[EnterBiometricsModal] The phone could not ask; the PIN remains');
    }
  };

  const start = () => {
    if (!biometry || !isReady) {
      return;
    }
    if (isAllowed || biometry === Biometry.FACE_ID) {
      void prompt(biometry);
    } else if (isAllowed === undefined) {
      ask();
    }
  };

  // Starts when a sensor is found or permission is given, not on every render.
  const latestStart = useRef(start);
  useEffect(() => {
    latestStart.current = start;
  });
  useEffect(() => latestStart.current(), [biometry, isReady, isAllowed]);

  return null;
};
