import { useEffect, useEffectEvent } from 'react';

import { selectAwaitsNurse } from '#/core/auth/authSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { whenStored } from '#/core/store/whenStored';
import {
  cameraClosed,
  cameraOpened,
  findKeptForm,
  type FormPlace,
  type LeftPhoto,
  type OpenCamera,
} from '#/data/keptForms/keptFormsSlice';
import { keepFile } from '#/data/outbox/filesOfChange';
import { filePicker, type PickedFile } from '#/device/filePicker';
import { restartApp } from '#/device/restartApp';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';

export const PHOTO_LIMITS = { maxSide: LayoutConstants.MAX_IMAGE_SIZE, quality: 0.8 };

/** The form that opened the camera finds the photo when it opens again. */
const leavePhoto = (camera: OpenCamera, photo?: PickedFile) => async (dispatch: AppDispatch) =>
  dispatch(cameraClosed({ camera, file: photo && { ...photo, url: await keepFile(photo.url) } }));

/**
 * Returns a function that takes a photo. If Android kills the app or the nurse's sign-in ends meanwhile, the form `place`
 * still gets the photo.
 */
export const useCamera = (place?: FormPlace) => {
  const { dispatch, getState } = useAppStore();
  return async (limits: typeof PHOTO_LIMITS) => {
    const camera = place && { ...place, openedAt: Date.now() };
    dispatch(cameraOpened(camera));
    let photo: PickedFile | undefined;
    try {
      // Without this, the restored photo could be assigned to the form that opened the camera before.
      await dispatch(whenStored());
      photo = await filePicker.takePhoto(limits);
      return photo;
    } finally {
      if (camera) {
        await dispatch(leavePhoto(camera, selectAwaitsNurse(getState()) ? photo : undefined));
      }
    }
  };
};

/** Runs at each start, and restores the photo that was being taken when Android killed the app. */
export const restorePhoto = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const camera = getState().keptForms.openCamera;
  try {
    const photo = await filePicker.findLeftPhoto(PHOTO_LIMITS, camera?.openedAt);
    if (camera) {
      await dispatch(leavePhoto(camera, photo));
    }
  } catch (error) {
    console.error('[LeftPhotos] The photo could not be brought back', describeFailure(error));
  }
  if (filePicker.isStuck()) {
    await dispatch(whenStored()).then(restartApp, () =>
      console.error('[LeftPhotos] No restart: it would lose what is unsaved'),
    );
  }
};

/** Calls `onPhotos` with restored photos for this form. They stay in the store until the form is saved or closed. */
export const useRestoredPhotos = (onPhotos: (photos: LeftPhoto[]) => void, place?: FormPlace) => {
  const photos = useAppSelector(({ keptForms }) => findKeptForm(keptForms, place)?.photos);
  const reportPhotos = useEffectEvent(() => {
    if (photos?.length) {
      onPhotos(photos);
    }
  });
  useEffect(() => reportPhotos(), [photos]);
};
