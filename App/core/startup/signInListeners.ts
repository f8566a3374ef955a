import { isAnyOf } from '@reduxjs/toolkit';
import { setAppLock } from '../auth/authActions';
import { login, loginEid } from '../auth/authAsyncThunks';
import { NavigationService } from '../navigation/NavigationService';
import { Screens } from '../navigation/Screens';
import type { StartAppListening } from '../store/startAppListening';
import { initialize } from './startupAsyncThunks';

export function setupSignInListeners(startListening: StartAppListening) {
  startListening({
    matcher: isAnyOf(login.fulfilled, loginEid.fulfilled),
    effect: (_, { getState, dispatch }) => {
      if (!getState().user.isPinCodeActive) {
        NavigationService.navigateAndReset(Screens.CHOOSE_PIN);
        return;
      }
      // In this order, so that the unlock doesn't start a second run beside this one.
      void dispatch(initialize());
      dispatch(setAppLock(false));
    },
  });
}
