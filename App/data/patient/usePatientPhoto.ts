import { useEffect, useRef } from 'react';
import { useAppSelector } from '#/core/store/hooks';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { useFindPatientPhotoQuery } from './patientPhotoBlobService';
import { selectPhotoUploadInProgress } from './patientSelectors';
import { usePatient } from './usePatient';

/** The small photo, as a data URI. */
export function usePatientPhoto(patientResourceId = ''): { patientPhoto?: string; loading: boolean } {
  const patient = usePatient(patientResourceId);
  const isUploading = useAppSelector(selectPhotoUploadInProgress)(patientResourceId);
  const canPerformOnline = useAppSelector(selectCanPerformOnline);
  const hasPhoto = Boolean(patient?.photo);
  const { data, error, isFetching, isUninitialized, refetch } = useFindPatientPhotoQuery(
    { patientId: patientResourceId, patientVersion: patient?.version ?? 0, size: 'small' },
    { skip: !patientResourceId || !patient?.version || !hasPhoto || !canPerformOnline },
  );
  const wasUploading = useRef(isUploading);
  useEffect(() => {
    // The patient's new version may have come before her new photo.
    if (wasUploading.current && !isUploading && !isUninitialized) {
      refetch();
    }
    wasUploading.current = isUploading;
  }, [isUploading, isUninitialized, refetch]);
  return {
    patientPhoto: hasPhoto ? data : undefined,
    loading: hasPhoto && !error && (isFetching || isUploading),
  };
}
