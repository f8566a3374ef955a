import { useTranslation } from 'react-i18next';

import { DocumentUtil } from '#/data/document/DocumentUtil';
import { filePicker, type PickedFile } from '#/device/filePicker';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Attachment } from '#/foundation/records/Document';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { BottomSheet } from '#/ui/components/BottomSheet';
import { Divider } from '#/ui/components/Divider';
import { TestIds } from '#/ui/testIds/TestIds';
import { PickerItem } from './PickerItem';
import { fileToAttachment, photoToAttachment } from './toAttachment';

const PHOTO_LIMITS = { maxSide: LayoutConstants.MAX_IMAGE_SIZE, quality: 0.8 };

interface Props {
  isVisible: boolean;
  onClose: () => void;
  onFilesSelected: (attachments: Attachment[]) => void;
  alreadyPresentAttachments?: readonly Attachment[];
  /** Several files may be picked at once. */
  multiple?: boolean;
  photosOnly?: boolean;
  /** The camera only. */
  restrictLibrary?: boolean;
  /** Ends the names of photos. */
  attachmentNameSuffix?: string;
}

/** A sheet with the ways to add files: camera, photo library, documents of the phone. */
export const FilePicker = ({
  isVisible,
  onClose,
  onFilesSelected,
  alreadyPresentAttachments = [],
  multiple = false,
  photosOnly = false,
  restrictLibrary = false,
  attachmentNameSuffix,
}: Props) => {
  const { t } = useTranslation();
  const ids = TestIds.mediaPicker;

  const addPhoto = async (pick: (limits: typeof PHOTO_LIMITS) => Promise<PickedFile | undefined>) => {
    try {
      const photo = await pick(PHOTO_LIMITS);
      if (photo) {
        onFilesSelected([photoToAttachment(photo, attachmentNameSuffix)]);
      }
    } catch (failure) {
      console.warn('[MediaPicker] The photo could not be read', failure);
      showErrorMessage();
    } finally {
      onClose();
    }
  };
  const takePhoto = async () => {
    if (await filePicker.requestCamera()) {
      return addPhoto(filePicker.takePhoto);
    }
    // On a phone the message would lie under the sheet.
    onClose();
    showErrorMessage({ errorKey: ErrorMessageKey.NO_CAMERA_PERMISSION });
  };
  const addFiles = async () => {
    const files = await filePicker.pickFiles(multiple);
    if (files.length === 0) {
      return;
    }
    onClose();
    onFilesSelected(DocumentUtil.filterAttachments(files.map(fileToAttachment), [...alreadyPresentAttachments]));
  };

  return (
    <BottomSheet closeable isVisible={isVisible} onClose={onClose}>
      <PickerItem
        testID={ids.CAMERA_OPTION}
        icon={IconType.CAMERA}
        label={t('mediaPicker.takeImage')}
        onPress={() => void takePhoto()}
      />
      {!restrictLibrary && (
        <>
          <Divider />
          <PickerItem
            testID={ids.LIBRARY_OPTION}
            icon={IconType.IMAGE}
            label={t('mediaPicker.chooseImage')}
            onPress={() => void addPhoto(filePicker.pickPhoto)}
          />
        </>
      )}
      {!restrictLibrary && !photosOnly && (
        <>
          <Divider />
          <PickerItem
            testID={ids.FILE_OPTION}
            icon={IconType.ATTACHMENT}
            label={t('mediaPicker.chooseFile')}
            onPress={() => void addFiles()}
          />
        </>
      )}
    </BottomSheet>
  );
};
