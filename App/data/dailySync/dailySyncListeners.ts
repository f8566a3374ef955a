import { isAnyOf } from '@reduxjs/toolkit';
import type { StartAppListening } from '#/core/store/startAppListening';
import { processOnlineSync, syncOnline } from './dailySyncAsyncThunks';
import { sendSyncReport } from './sendSyncReport';

const FIRST_RETRY_MS = 2000;

export function setupDailySyncListeners(startListening: StartAppListening) {
  startListening({
    matcher: isAnyOf(syncOnline.fulfilled, syncOnline.rejected),
    effect: (_, { dispatch }) => void dispatch(sendSyncReport()),
  });

  let retryMs = FIRST_RETRY_MS;
  // The nurse can work without the records that are missing, but needs them before she loses the connection. A record may
  // fail for days, so each attempt comes later than the last.
  startListening({
    actionCreator: syncOnline.fulfilled,
    effect: async ({ payload }, { cancelActiveListeners, delay, dispatch }) => {
      cancelActiveListeners();
      if (!payload || payload.isWhole) {
        retryMs = FIRST_RETRY_MS;
        return;
      }
      await delay(retryMs);
      retryMs *= 2;
      void dispatch(processOnlineSync(false));
    },
  });
}
