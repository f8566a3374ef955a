import { useTranslation } from 'react-i18next';

import type { FormPlace } from '#/data/keptForms/keptFormsSlice';
import { filePicker, type PickedFile } from '#/device/filePicker';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { TestIds } from '#/ui/testIds/TestIds';
import { PHOTO_LIMITS, useCamera } from './leftPhotos';
import { PickerItem } from './PickerItem';

interface Props {
  onPhoto: (photo: PickedFile) => void;
  /** Called when the camera or photo library is closed, with or without a photo. */
  onClose: () => void;
}

const usePhoto =
  ({ onPhoto, onClose }: Props) =>
  async (pick: typeof filePicker.pickPhoto) => {
    try {
      const photo = await pick(PHOTO_LIMITS);
      if (photo) {
        onPhoto(photo);
      }
    } catch (failure) {
      console.warn('[PhotoItems] The photo could not be read', failure);
      showErrorMessage();
    } finally {
      onClose();
    }
  };

interface TakePhotoProps extends Props {
  /** From `usePermissions`. */
  hasCameraPermission?: boolean;
  /** The form that gets the photo if Android kills the app while the camera is open. */
  place?: FormPlace;
}

/** A sheet option that opens the camera. */
export const TakePhoto = ({ hasCameraPermission = false, place, ...props }: TakePhotoProps) => {
  const { t } = useTranslation();
  const addPhoto = usePhoto(props);
  const takePhoto = useCamera(place);
  return (
    <PickerItem
      testID={TestIds.mediaPicker.CAMERA_OPTION}
      icon={IconType.CAMERA}
      label={t('mediaPicker.takeImage')}
      disabled={!hasCameraPermission}
      onPress={() => addPhoto(takePhoto)}
    />
  );
};

/** A sheet option that opens the photo library. */
export const SelectPhoto = (props: Props) => {
  const { t } = useTranslation();
  const addPhoto = usePhoto(props);
  return (
    <PickerItem
      testID={TestIds.mediaPicker.LIBRARY_OPTION}
      icon={IconType.IMAGE}
      label={t('mediaPicker.chooseImage')}
      onPress={() => addPhoto(filePicker.pickPhoto)}
    />
  );
};
