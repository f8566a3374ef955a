import { logout } from '#/core/auth/authAsyncThunks';
import type { StartAppListening } from '#/core/store/startAppListening';
import { letGoOfPickedFiles } from '#/data/outbox/filesOfChange';
import { removeOldFiles } from '#/data/outbox/removeOldFiles';
import { addToQueue, changeAccepted } from '#/data/outbox/syncActions';
import { localFiles } from '#/device/localFiles';

/** Photos lie outside the encrypted database: none stays on the device for longer than it is needed. */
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
          await letGoOfPickedFiles(payload.queueObject);
        }
      },
    });
  }

  // Whoever signs out by hand gives up what she hasn't sent; what others left behind waits for them.
  startListening({
    actionCreator: logout.fulfilled,
    effect: async ({ meta }, { getState }) => {
      if (!meta.arg?.automatic) {
        await Promise.all([removeOldFiles(getState(), 0), localFiles.letGo()]);
      }
    },
  });
}
