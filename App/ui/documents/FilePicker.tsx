import { useEffect, useRef } from 'react';

import { DocumentUtil } from '#/data/document/DocumentUtil';
import type { VisitForm } from '#/data/workList/visitSlice';
import type { PickedFile } from '#/device/filePicker';
import type { Attachment } from '#/foundation/records/Document';
import { BottomSheet } from '#/ui/components/BottomSheet';
import { Divider } from '#/ui/components/Divider';
import { usePermissions } from '#/ui/permissions/usePermissions';
import { useLeftPhotos } from './leftPhotos';
import { SelectPhoto, TakePhoto } from './PhotoItems';
import { SelectFile } from './SelectFile';
import { photoToAttachment } from './toAttachment';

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
  /** Gets a photo also when the phone ends the app behind the camera. */
  place?: VisitForm;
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
  place,
}: Props) => {
  const { hasCameraPermission, checkCameraPermission } = usePermissions();
  useEffect(() => {
    if (isVisible) {
      void checkCameraPermission();
    }
  }, [isVisible, checkCameraPermission]);

  // A large file comes late: by then the owner may hold others, of which the callback from before doesn't know.
  const select = useRef(onFilesSelected);
  useEffect(() => {
    select.current = onFilesSelected;
  });

  const photo = {
    onPhoto: (file: PickedFile) => select.current([photoToAttachment(file, attachmentNameSuffix)]),
    onClose,
  };
  const addFiles = (files: Attachment[]) => {
    onClose();
    select.current(DocumentUtil.filterAttachments(files, [...alreadyPresentAttachments]));
  };
  useLeftPhotos(
    photos =>
      select.current(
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
