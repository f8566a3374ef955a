import { logout } from '#/core/auth/authAsyncThunks';
import type { StartAppListening } from '#/core/store/startAppListening';
import { isStored } from '#/core/store/whenStored';
import { releasePickedFiles } from '#/data/outbox/filesOfChange';
import { removeOldFiles } from '#/data/outbox/removeOldFiles';
import { addToQueue, changeAccepted } from '#/data/outbox/syncActions';

/** Photos are stored outside the encrypted database, so none stays on the device longer than needed. */
export function setupFileListeners(startListening: StartAppListening) {
  for (const actionCreator of [addToQueue, changeAccepted]) {
    startListening({
      actionCreator,
      effect: async ({ payload }, { extra }) => {
        if (await isStored(extra)) {
          await releasePickedFiles(payload.queueObject);
        }
      },
    });
  }

  // Only the photos of unsent changes that wait for a nurse's return are kept.
  startListening({
    actionCreator: logout.fulfilled,
    effect: async (_, { getState, extra }) => {
      // Otherwise, a restart could bring back changes whose photos are gone.
      await extra.whenStored();
      await removeOldFiles(getState(), 0);
    },
  });
}
