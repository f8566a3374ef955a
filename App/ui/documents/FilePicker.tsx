import { useEffect, useRef } from 'react';

import { DocumentUtil } from '#/data/document/DocumentUtil';
import type { FormPlace } from '#/data/keptForms/keptFormsSlice';
import type { PickedFile } from '#/device/filePicker';
import { localFiles } from '#/device/localFiles';
import type { Attachment } from '#/foundation/records/Document';
import { BottomSheet } from '#/ui/components/BottomSheet';
import { Divider } from '#/ui/components/Divider';
import { usePermissions } from '#/ui/permissions/usePermissions';
import { useRestoredPhotos } from './leftPhotos';
import { SelectPhoto, TakePhoto } from './PhotoItems';
import { SelectFile } from './SelectFile';
import { photoToAttachment } from './toAttachment';

interface Props {
  isVisible: boolean;
  onClose: () => void;
  onFilesSelected: (attachments: Attachment[]) => void;
  alreadyPresentAttachments?: readonly Attachment[];
  /** Allows several files to be picked at once. */
  multiple?: boolean;
  photosOnly?: boolean;
  /** Allows only the camera. */
  restrictLibrary?: boolean;
  /** Added at the end of photo names. */
  attachmentNameSuffix?: string;
  /** The form that gets the photo if Android kills the app while the camera is open. */
  place?: FormPlace;
}

/** A sheet to add files from the camera, the photo library or the phone's documents. */
export const FilePicker = ({
  isVisible,
  onClose,
  onFilesSelected,
  alreadyPresentAttachments = [],
  multiple = false,
  photosOnly = false,
  restrictLibrary = false,
  attachmentNameSuffix,
  place,
}: Props) => {
  const { hasCameraPermission, checkCameraPermission } = usePermissions();
  useEffect(() => {
    if (isVisible) {
      void checkCameraPermission();
    }
  }, [isVisible, checkCameraPermission]);

  // A ref, because a large file takes a while, and an older callback could overwrite files that were added meanwhile.
  const latestCallback = useRef(onFilesSelected);
  useEffect(() => {
    latestCallback.current = onFilesSelected;
  });

  const photo = {
    onPhoto: (file: PickedFile) => latestCallback.current([photoToAttachment(file, attachmentNameSuffix)]),
    onClose,
  };
  const addFiles = async (files: Attachment[]) => {
    const accept = (picked: Attachment[]) => DocumentUtil.filterAttachments(picked, [...alreadyPresentAttachments]);
    const hold = async (file: Attachment): Promise<Attachment> => {
      const url = await localFiles.hold(file.url!);
      // A cloud folder may not tell the size.
      return { ...file, url, size: (await localFiles.read(url)).size };
    };
    const held = await Promise.all(accept(files).map(hold));
    onClose();
    latestCallback.current(accept(held));
  };
  useRestoredPhotos(
    photos =>
      latestCallback.current(
        photos.map(({ file, takenAt }) => photoToAttachment(file, attachmentNameSuffix, new Date(takenAt))),
      ),
    place,
  );

  return (
    <BottomSheet closeable isVisible={isVisible} onClose={onClose}>
      <TakePhoto {...photo} place={place} hasCameraPermission={hasCameraPermission} />
      {!restrictLibrary && (
        <>
          <Divider />
          <SelectPhoto {...photo} />
        </>
      )}
      {!restrictLibrary && !photosOnly && (
        <>
          <Divider />
          <SelectFile multiple={multiple} onFiles={addFiles} />
        </>
      )}
    </BottomSheet>
  );
};
