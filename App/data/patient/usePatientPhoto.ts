import { useAppSelector } from '#/core/store/hooks';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { patientPhotoBlobService, PHOTO_LIFETIME_SECONDS, useFindPatientPhotoQuery } from './patientPhotoBlobService';
import { selectPhotoUploadInProgress } from './patientSelectors';
import { usePatient } from './usePatient';

/** Returns the small photo as a data URI. */
export function usePatientPhoto(patientResourceId = ''): { patientPhoto?: string; loading: boolean } {
  const patient = usePatient(patientResourceId);
  const isUploading = useAppSelector(selectPhotoUploadInProgress)(patientResourceId);
  const canPerformOnline = useAppSelector(selectCanPerformOnline);
  const hasPhoto = Boolean(patient?.photo);
  const photo = { patientId: patientResourceId, patientVersion: patient?.version ?? 0, size: 'small' } as const;
  const { findPatientPhoto } = patientPhotoBlobService.endpoints;
  const isRead = useAppSelector(state => findPatientPhoto.select(photo)(state).data !== undefined);
  const {
    data,
    error,
    isFetching,
    startedTimeStamp = 0,
    fulfilledTimeStamp = startedTimeStamp,
  } = useFindPatientPhotoQuery(photo, {
    // A cached photo can be shown offline.
    skip: !patientResourceId || !patient?.version || !hasPhoto || !(canPerformOnline || isRead),
    // A colleague may have replaced it, which doesn't always change the patient's version.
    refetchOnMountOrArgChange: canPerformOnline && PHOTO_LIFETIME_SECONDS,
  });
  // Nobody knows whether it has changed, so it isn't covered meanwhile.
  const isReadAgain = (startedTimeStamp - fulfilledTimeStamp) / 1000 >= PHOTO_LIFETIME_SECONDS;
  return {
    patientPhoto: hasPhoto ? data : undefined,
    loading: hasPhoto && !error && ((isFetching && !isReadAgain) || isUploading),
  };
}
