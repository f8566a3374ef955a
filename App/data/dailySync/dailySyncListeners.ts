import { isAnyOf } from '@reduxjs/toolkit';
import type { StartAppListening } from '#/core/store/startAppListening';
import { syncOnline } from './dailySyncAsyncThunks';
import { sendSyncReport } from './sendSyncReport';

export function setupDailySyncListeners(startListening: StartAppListening) {
  startListening({
    matcher: isAnyOf(syncOnline.fulfilled, syncOnline.rejected),
    effect: (_, { dispatch }) => void dispatch(sendSyncReport()),
  });
}
