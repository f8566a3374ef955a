import { useTranslation } from 'react-i18next';

import { DocumentUtil } from '#/data/document/DocumentUtil';
import { filePicker, type PickedFile } from '#/device/filePicker';
import type { Attachment } from '#/foundation/records/Document';
import { IconType } from '#/foundation/theme/IconType';
import { BottomSheet } from '#/ui/components/BottomSheet';
import { Divider } from '#/ui/components/Divider';
import { TestIds } from '#/ui/testIds/TestIds';
import { SelectPhoto, TakePhoto } from './PhotoItems';
import { PickerItem } from './PickerItem';
import { fileToAttachment, photoToAttachment } from './toAttachment';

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

  const photo = {
    onPhoto: (file: PickedFile) => onFilesSelected([photoToAttachment(file, attachmentNameSuffix)]),
    onClose,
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
      <TakePhoto {...photo} />
      {!restrictLibrary && (
        <>
          <Divider />
          <SelectPhoto {...photo} />
        </>
      )}
      {!restrictLibrary && !photosOnly && (
        <>
          <Divider />
          <PickerItem
            testID={TestIds.mediaPicker.FILE_OPTION}
            icon={IconType.ATTACHMENT}
            label={t('mediaPicker.chooseFile')}
            onPress={() => void addFiles()}
          />
        </>
      )}
    </BottomSheet>
  );
};
