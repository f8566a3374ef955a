import { tokensReceived, userChanged } from '#/core/auth/authActions';
import { loginEid, logout } from '#/core/auth/authAsyncThunks';
import { forgetPin } from '#/core/auth/forgetPin';
import { snapshotQueue } from '#/core/auth/snapshotQueue';
import { selectEnvironment } from '#/core/config/configSelectors';
import { changeApiSignIn, forgetApiNurse } from '#/core/http/ApiSettings';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import type { StartAppListening } from '#/core/store/startAppListening';
import { isStored } from '#/core/store/whenStored';
import { selectPersonId } from '#/core/user/userSelectors';
import { dropFeedback } from '#/foundation/feedback/feedbackLock';
import { unlockApp } from './unlockApp';

export function setupSignInListeners(startListening: StartAppListening) {
  // Runs on sign-in, not on a token refresh. Any later, the lock screen would show before the worklist.
  startListening({
    predicate: (action, _, before) => tokensReceived.match(action) && !before.auth.loginData,
    effect: (_, { getState, dispatch }) => {
      if (!getState().user.isPinCodeActive) {
        NavigationService.navigateAndReset(Screens.CHOOSE_PIN);
        return;
      }
      dispatch(unlockApp());
    },
  });

  // Not when her screens close: Android may make the window anew while she stays signed in.
  startListening({
    predicate: (_, state, before) => before.auth.loginData !== undefined && state.auth.loginData === undefined,
    effect: dropFeedback,
  });

  // A failed sign-in by card can't be repeated on its own screen.
  startListening({
    actionCreator: loginEid.rejected,
    effect: () => NavigationService.navigateAndReset(Screens.LOGIN),
  });

  startListening({
    actionCreator: logout.fulfilled,
    effect: async (_, { getState, extra }) => {
      // The PIN is deleted only once the sign-out is stored: otherwise a restart would ask for a PIN that is gone, and
      // her unsent changes would be out of reach.
      if ((await isStored(extra)) && !getState().user.isPinCodeActive) {
        await forgetPin();
      }
    },
  });

  // Switching the environment clears the device: patients and unsent changes belong to the back end they came from.
  startListening({
    predicate: (_, state, before) =>
      selectEnvironment(state) !== selectEnvironment(before) && selectPersonId(before) !== undefined,
    effect: (_, { dispatch, getOriginalState }) => {
      changeApiSignIn(undefined);
      forgetApiNurse();
      dispatch(userChanged({ held: snapshotQueue(getOriginalState()) }));
    },
  });
}
