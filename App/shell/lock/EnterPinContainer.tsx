import { useEffect, useState } from 'react';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { unlockApp } from '#/startup/unlockApp';
import { useAppDispatch } from '#/core/store/hooks';
import { Biometry } from '#/device/biometrics.types';
import { EnterPin } from './EnterPin';
import { useDeleteUser } from './useDeleteUser';

/** Without this, the biometric prompt would cover the screen while that is still sliding in. */
const BIOMETRICS_DELAY_MS = 500;

const ACTIONS = {
  PIN: AnalyticsActions.LOGIN_PIN,
  [Biometry.FACE_ID]: AnalyticsActions.LOGIN_FACE,
  [Biometry.TOUCH_ID]: AnalyticsActions.LOGIN_TOUCH,
  [Biometry.BIOMETRICS]: AnalyticsActions.LOGIN_TOUCH,
};

/** Unlocks the app. Opened from the menu, it is the first step of changing the PIN. */
export const EnterPinContainer = ({ navigation, route }: ScreenProps<'EnterPin'>) => {
  const dispatch = useAppDispatch();
  const isChangePinFlow = route.params?.isChangePinFlow === true;
  const [loaded, setLoaded] = useState(false);
  const { isLeaving, askToDeleteUser } = useDeleteUser();

  useEffect(() => {
    const timer = setTimeout(() => setLoaded(true), BIOMETRICS_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);

  const handleUnlock = (kind: keyof typeof ACTIONS) => {
    MatomoTracker.trackEvent(AnalyticsCategories.AUTHENTICATION, ACTIONS[kind]);
    if (isChangePinFlow) {
      navigation.navigate(Screens.CHOOSE_PIN);
    } else {
      dispatch(unlockApp());
    }
  };

  return (
    <EnterPin
      loaded={loaded}
      isLeaving={isLeaving}
      isChangePinFlow={isChangePinFlow}
      onUnlockCallback={handleUnlock}
      onPressLogout={askToDeleteUser}
    />
  );
};
