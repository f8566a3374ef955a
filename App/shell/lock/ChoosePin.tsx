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

/** For the nurse's first PIN, which also unlocks the app, and for changing it from the menu. */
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
    // Last: this mounts `LoggedInStackNavigator`, whose first screen depends on the lock.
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
