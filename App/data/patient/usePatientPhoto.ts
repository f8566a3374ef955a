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
  const { data, error, isFetching } = useFindPatientPhotoQuery(
    { patientId: patientResourceId, patientVersion: patient?.version ?? 0, size: 'small' },
    { skip: !patientResourceId || !patient?.version || !hasPhoto || !canPerformOnline },
  );
  return {
    patientPhoto: hasPhoto ? data : undefined,
    loading: hasPhoto && !error && (isFetching || isUploading),
  };
}
