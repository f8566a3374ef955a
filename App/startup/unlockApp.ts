import { setAppLock } from '#/core/auth/authActions';
import type { AppDispatch } from '#/core/store/RootState';
import { initialize } from './startupAsyncThunks';

/** In this order: if unlocked first, `connectionListeners` would start the same work a second time. */
export const unlockApp = () => (dispatch: AppDispatch) => {
  void dispatch(initialize());
  dispatch(setAppLock(false));
};
