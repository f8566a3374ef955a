import { isAnyOf } from '@reduxjs/toolkit';
import { patientPhotoBlobService } from '#/data/patient/patientPhotoBlobService';
import { visitService } from '#/data/workList/visitService';
import { userChanged } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import type { StartAppListening } from '#/core/store/startAppListening';

/** The next nurse must not get answers that were meant for this one's rights. */
export function setupCacheListeners(startListening: StartAppListening) {
  startListening({
    matcher: isAnyOf(logout.fulfilled, userChanged),
    effect: (_, { dispatch }) => {
      dispatch(patientPhotoBlobService.util.resetApiState());
      dispatch(visitService.util.resetApiState());
    },
  });
}
