/*
 * Shows a patient's photo and gathers the ways to replace it. A photo from the camera, the gallery
 * or the identity card, or one restored after the app was killed, ends up in the same
 * `onSelectImage`. The photo itself isn't kept here: the parent passes the new one back as
 * `image`.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import type { FormPlace } from '#/data/keptForms/keptFormsSlice';
import { AvatarColor, mapToColor } from '#/foundation/codes/AvatarColor';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Avatar } from '#/ui/components/Avatar';
import { BottomSheet } from '#/ui/components/BottomSheet';
import { Divider } from '#/ui/components/Divider';
import { Pressable } from '#/ui/components/Pressable';
import { EidPhoto } from '#/ui/documents/EidPhoto';
import { useRestoredPhotos } from '#/ui/documents/leftPhotos';
import { SelectPhoto, TakePhoto } from '#/ui/documents/PhotoItems';
import { useViewable } from '#/ui/documents/useViewable';
import { usePermissions } from '#/ui/permissions/usePermissions';
import { TestIds } from '#/ui/testIds/TestIds';
import { useEidPhoto } from './useEidPhoto';

const { IMAGE_PICKER } = TestIds.mediaPicker;

interface Props {
  /** The address of a file, or a data URI. */
  image?: string;
  /**
   * Shows the avatar as loading, just as reading the identity card does.
   */
  loading?: boolean;
  onSelectImage: (photo: string) => void;
  /** Tells whether the photo on the identity card is being read. Must be the same function at each render. */
  onReadingPhoto: (isReading: boolean) => void;
  /** The form that gets the photo if Android kills the app while the camera is open. */
  place?: FormPlace;
}

/** The patient's photo. A press offers ways to replace it. */
export const ImagePicker = ({ image, loading, onSelectImage, onReadingPhoto, place }: Props) => {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  const { hasCameraPermission, checkCameraPermission } = usePermissions();

  // The card's photo arrives through `onSelectImage`, so the result of `readPhoto` isn't needed
  // further down.
  const { isReading, readPhoto } = useEidPhoto(onSelectImage, onReadingPhoto);
  // Takes the last of the restored photos, as there is room for one. The list must have at least
  // one item.
  useRestoredPhotos(photos => onSelectImage(photos.at(-1)!.file.url), place);

  const open = () => {
    // The sheet opens without waiting for the permission check, whose outcome reaches `TakePhoto`
    // through `hasCameraPermission`.
    setIsOpen(true);
    void checkCameraPermission();
  };
  // Shared by the camera and the gallery. Choosing a photo and closing the sheet are separate
  // callbacks, so it is up to these items to call both.
  const photo = {
    onPhoto: ({ url }: { url: string }) => onSelectImage(url),
    onClose: () => setIsOpen(false),
  };

  return (
    <>
      <Pressable
        role="button"
        testID={IMAGE_PICKER}
        aria-label={t('mediaPicker.chooseImage')}
        onPress={open}
        style={styles.photo}
      >
        <Avatar
          type="photo"
          testID={`${IMAGE_PICKER}_avatar`}
          avatarSize="big"
          iconSize={LayoutConstants.ICON_SIZE.XXL}
          avatar={useViewable(image)}
          backgroundColor={mapToColor(AvatarColor.GRAY)}
          canSelectPicture
          loading={loading || isReading}
        />
      </Pressable>
      <BottomSheet closeable testID={`${IMAGE_PICKER}_bottomSheet`} isVisible={isOpen} onClose={photo.onClose}>
        <TakePhoto {...photo} place={place} hasCameraPermission={hasCameraPermission} />
        <Divider />
        <SelectPhoto {...photo} />
        <Divider />
        <EidPhoto
          onPress={() => {
            // Closes the sheet first, because the progress of reading the card is shown on the
            // avatar behind it.
            setIsOpen(false);
            void readPhoto();
          }}
        />
      </BottomSheet>
    </>
  );
};

const styles = StyleSheet.create({
  photo: { alignSelf: 'center' },
});
