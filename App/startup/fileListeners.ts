import { logout } from '#/core/auth/authAsyncThunks';
import type { StartAppListening } from '#/core/store/startAppListening';
import { releasePickedFiles } from '#/data/outbox/filesOfChange';
import { removeOldFiles } from '#/data/outbox/removeOldFiles';
import { addToQueue, changeAccepted } from '#/data/outbox/syncActions';
import { localFiles } from '#/device/localFiles';

/** Photos are stored outside the encrypted database, so none stays on the device longer than needed. */
export function setupFileListeners(startListening: StartAppListening) {
  for (const actionCreator of [addToQueue, changeAccepted]) {
    startListening({
      actionCreator,
      effect: async ({ payload }, { extra }) => {
        const isStored = await extra.whenStored().then(
          () => true,
          () => false,
        );
        if (isStored) {
          await releasePickedFiles(payload.queueObject);
        }
      },
    });
  }

  // Signing out by hand discards the nurse's unsent photos; those of other nurses are kept until they return.
  startListening({
    actionCreator: logout.fulfilled,
    effect: async ({ meta }, { getState }) => {
      if (!meta.arg?.automatic) {
        await Promise.all([removeOldFiles(getState(), 0), localFiles.release()]);
      }
    },
  });
}
