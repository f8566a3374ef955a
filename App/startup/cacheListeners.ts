/*
 * Clears what the app remembers once it may no longer hold. Signing out or a change of user
 * empties both caches and removes the opened files; a change of user also forgets the writes. An
 * accepted photo upload drops just the photo it replaces.
 */
import { isAnyOf } from '@reduxjs/toolkit';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { changeAccepted } from '#/data/outbox/syncActions';
import { dropPatientPhoto, patientPhotoBlobService } from '#/data/patient/patientPhotoBlobService';
import { removeOpenedFiles } from '#/data/document/removeOpenedFiles';
import { visitService } from '#/data/workList/visitService';
import { userChanged } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { forgetAllWrites } from '#/core/http/writeOnce';
import type { StartAppListening } from '#/core/store/startAppListening';

export function setupCacheListeners(startListening: StartAppListening) {
  // The next nurse may have fewer rights than the one whose answers are cached.
  startListening({
    matcher: isAnyOf(logout.fulfilled, userChanged),
    effect: (_, { dispatch }) => {
      dispatch(patientPhotoBlobService.util.resetApiState());
      dispatch(visitService.util.resetApiState());
      // Not awaited: the listener doesn't wait for the disk.
      void removeOpenedFiles();
    },
  });

  startListening({ actionCreator: userChanged, effect: forgetAllWrites });

  startListening({
    actionCreator: changeAccepted,
    effect: ({ payload: { queueObject } }, { dispatch }) => {
      // Without a resource id, there is no photo to point to, so nothing is dropped.
      if (queueObject.action === QueueObjectAction.UPLOAD_PATIENT_PHOTO && queueObject.resourceId) {
        dispatch(dropPatientPhoto(queueObject.resourceId));
      }
    },
  });
}
