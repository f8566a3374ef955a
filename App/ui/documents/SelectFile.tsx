import { useTranslation } from 'react-i18next';

import { filePicker } from '#/device/filePicker';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Attachment } from '#/foundation/records/Document';
import { IconType } from '#/foundation/theme/IconType';
import { TestIds } from '#/ui/testIds/TestIds';
import { PickerItem } from './PickerItem';
import { fileToAttachment } from './toAttachment';

interface Props {
  /** Receives the documents where they are, and copies them. */
  onFiles: (attachments: Attachment[]) => Promise<void>;
  /** Allows several files to be picked at once. */
  multiple?: boolean;
}

/** A sheet option that opens the phone's documents. */
export const SelectFile = ({ onFiles, multiple = false }: Props) => {
  const { t } = useTranslation();
  const pickFiles = async () => {
    try {
      const files = await filePicker.pickFiles(multiple);
      if (files.length > 0) {
        await onFiles(files.map(fileToAttachment));
        return;
      }
      const what = multiple ? 'files' : 'a file';
      console.warn(`[MediaPicker] User closed the file picker without selecting ${what}`);
    } catch {
      console.warn('[MediaPicker] The picked files could not be taken over');
      showErrorMessage();
    }
  };
  return (
    <PickerItem
      testID={TestIds.mediaPicker.FILE_OPTION}
      icon={IconType.ATTACHMENT}
      label={t('mediaPicker.chooseFile')}
      onPress={pickFiles}
    />
  );
};
