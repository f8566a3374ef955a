/*
 * Switches the app to the nurse's language whenever that changes in the store, or to the device's
 * when hers is empty.
 */
import { getDeviceLanguage, setAppLanguage } from '#/localisation/i18n';
import type { StartAppListening } from '#/core/store/startAppListening';
import { loadReferenceLists } from './loadReferenceLists';

export function setupUserListeners(startListening: StartAppListening) {
  startListening({
    predicate: (_, state, before) => state.user.language !== before.user.language,
    effect: (_, { getState, dispatch }) => {
      const { user, app } = getState();
      setAppLanguage(user.language || getDeviceLanguage());
      // While the online start runs, `bringUpToDate` loads these lists itself.
      if (user.language && !app.initializingOnline) {
        void dispatch(loadReferenceLists());
      }
    },
  });
}
