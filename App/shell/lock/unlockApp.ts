import { setAppLock } from '../../core/auth/authActions';
import { initialize } from '../../core/startup/startupAsyncThunks';
import type { AppDispatch } from '../../core/store/RootState';

/** In this order: released first, the lock would let the connection start the same work a second time. */
export const unlockApp = () => (dispatch: AppDispatch) => {
  void dispatch(initialize());
  dispatch(setAppLock(false));
};
