import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { unlockApp } from '#/startup/unlockApp';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectPincodeActive, selectUseTouch } from '#/core/user/userSelectors';
import { setIsPinCodeActive } from '#/core/user/userSlice';
import { showInfoMessage } from '#/foundation/feedback/messages';
import { useBiometrics } from '#/shell/biometrics/useBiometrics';
import { EnterBiometricsModal } from './EnterBiometricsModal';
import { Pin } from './Pin';
import { PinPage } from './PinPage';

/** The nurse's first PIN, which lets her in, or from the menu another one. */
export const ChoosePin = () => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const hasPin = useAppSelector(selectPincodeActive);
  const useTouch = useAppSelector(selectUseTouch);
  const { isReady } = useBiometrics();
  const [isOfferingBiometrics, setIsOfferingBiometrics] = useState(false);

  const openApp = () => {
    dispatch(unlockApp());
    // Last: the signed-in app takes over at once, and opens on what the lock tells it.
    dispatch(setIsPinCodeActive(true));
  };

  const handlePinWasSet = () => {
    if (hasPin) {
      // Back to the menu, past the screen that asked for the old PIN.
      navigation.dispatch(StackActions.pop(2));
      showInfoMessage(t('pincode.pinChanged.title'), t('pincode.pinChanged.message'));
    } else if (useTouch === undefined && isReady) {
      setIsOfferingBiometrics(true);
    } else {
      openApp();
    }
  };

  return (
    <PinPage>
      <Pin status="choose" finishProcess={handlePinWasSet} />
      {isOfferingBiometrics && <EnterBiometricsModal onSuccess={openApp} onPermissionRevoked={openApp} />}
    </PinPage>
  );
};
