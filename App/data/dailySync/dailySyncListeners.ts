import { isAnyOf } from '@reduxjs/toolkit';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import type { StartAppListening } from '#/core/store/startAppListening';
import { DateUtil } from '#/foundation/util/DateUtil';
import { processOnlineSync, syncOnline } from './dailySyncAsyncThunks';
import { sendSyncReport } from './sendSyncReport';

export function setupDailySyncListeners(startListening: StartAppListening) {
  // The start-up skips the daily sync while changes are queued. Without this listener, the app would stay offline all
  // day.
  startListening({
    predicate: (_, state, before) =>
      before.sync.queue.length > 0 &&
      state.sync.queue.length === 0 &&
      selectCanAskServer(state) &&
      !DateUtil.isToday(state.sync.lastSuccessfulSync),
    effect: (_, { dispatch }) => void dispatch(processOnlineSync(false)),
  });

  startListening({
    matcher: isAnyOf(syncOnline.fulfilled, syncOnline.rejected),
    effect: (_, { dispatch }) => void dispatch(sendSyncReport()),
  });
}
