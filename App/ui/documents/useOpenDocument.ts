import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { selectConnected } from '#/core/connection/connectionSelectors';
import { toTransportError } from '#/core/http/transportErrors';
import { useAppStore } from '#/core/store/hooks';
import { DocumentUtil } from '#/data/document/DocumentUtil';
import { downloadAttachment, downloadFromUrl, type DownloadedFile } from '#/data/document/downloadFile';
import { fileViewer } from '#/device/fileViewer';
import type { ViewableFile } from '#/device/fileViewer.types';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showOfflineWarning } from '#/foundation/feedback/messages';
import type { Attachment, Document } from '#/foundation/records/Document';
import { usePermissions } from '#/ui/permissions/usePermissions';

// The URL and the file name aren't logged, because they may identify a patient.

const openFile = async (file: ViewableFile): Promise<void> => {
  try {
    await fileViewer.open(file);
  } catch {
    console.error('[useOpenDocument] Error opening document');
    showErrorMessage({ errorKey: ErrorMessageKey.OPEN_FILE });
  }
};

/** Opens files in the phone's own viewers. Shows a message when that fails. */
export const useOpenDocument = () => {
  const [downloadingFileId, setDownloadingFileId] = useState<string>();
  const { checkAndroidStoragePermission } = usePermissions();
  const navigation = useNavigation();
  const { getState } = useAppStore();

  const downloadAndOpen = async (download: () => Promise<DownloadedFile>) => {
    let show: () => void;
    try {
      const file = await download();
      show = () => void openFile(file);
    } catch (error) {
      const { status, reason } = toTransportError(error);
      console.error('[useOpenDocument] Error downloading document', status ?? reason);
      show = selectConnected(getState())
        ? () => showErrorMessage({ errorKey: ErrorMessageKey.DOWNLOAD_PHOTO })
        : showOfflineWarning;
    }
    // Not over another patient's file, or the lock screen.
    if (navigation.isFocused()) {
      show();
    }
  };

  const openDocument = (
    patientResourceId: string,
    documentResourceId: string,
    fileId: string,
    inline: boolean,
    fileName?: string,
  ): Promise<void> =>
    checkAndroidStoragePermission(async () => {
      setDownloadingFileId(fileId);
      const document = { patientResourceId, resourceId: documentResourceId };
      await downloadAndOpen(() => downloadAttachment(document, { fileId, fileName }, { inline }));
      // The nurse may have started another download meanwhile.
      setDownloadingFileId(current => (current === fileId ? undefined : current));
    });

  return {
    /** The file that `openDocument` is downloading. */
    downloadingFileId,

    openDocument,

    /** For a file of an open visit, which may not be uploaded yet. */
    openAttachment: (patientResourceId: string, attachment: Attachment, document?: Document) => {
      const { fileId, fileName, url, contentType } = attachment;
      if (url && DocumentUtil.isLocalAttachment(attachment)) {
        void openFile({ address: url, contentType, name: fileName });
      } else if (document?.resourceId) {
        void openDocument(patientResourceId, document.resourceId, fileId, true, fileName);
      }
    },

    openDocumentFromUrl: (url: string, fileName: string): Promise<void> =>
      checkAndroidStoragePermission(() => downloadAndOpen(() => downloadFromUrl(url, fileName))),

    openFile,
  };
};
