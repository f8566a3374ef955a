import { useTranslation } from 'react-i18next';

import type { VisitForm } from '#/data/workList/visitSlice';
import { filePicker, type PickedFile } from '#/device/filePicker';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { TestIds } from '#/ui/testIds/TestIds';
import { PHOTO_LIMITS, useCamera } from './leftPhotos';
import { PickerItem } from './PickerItem';

interface Props {
  onPhoto: (photo: PickedFile) => void;
  /** The nurse is back, with or without a photo: the sheet around the item can go. */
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
  /** As `usePermissions` has it, which the sheet asks when it opens. */
  hasCameraPermission?: boolean;
  /** Gets a photo also when the phone ends the app behind the camera. */
  place?: VisitForm;
}

/** Opens the camera, for any sheet. */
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

/** Opens the phone's photos, for any sheet. */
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
