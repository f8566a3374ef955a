import { createOperation } from '#/core/store/createOperation';
import type { Patient } from '#/foundation/records/Patient';
import { isBlank } from '#/foundation/util/TextUtil';
import { carryOutChange } from '#/data/outbox/carryOutChange';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { PatientAPI } from './PatientAPI';
import { selectPatientById } from './patientSelectors';

interface PhotoUpload {
  /** The URI of a local file, or a data URI. */
  photo: string;
  patient: Patient;
}

/** Only the first photo raises the patient's version. */
export const withPhoto = (patient: Patient): Patient =>
  patient.photo ? patient : { ...patient, photo: true, version: patient.version + 1 };

/** Returns the patient after the upload. */
export const uploadPhoto = createOperation<Patient, PhotoUpload>(
  'patient/uploadPhoto',
  '[PatientPhotoAsyncThunks] Upload patient photo failed',
  async ({ photo, patient }, api) => {
    if (isBlank(photo)) {
      return api.rejectWithValue({ message: '' });
    }
    // The caller's copy of the patient may be outdated.
    const present = selectPatientById(api.getState(), patient.resourceId) ?? patient;
    const record = withPhoto(present);
    const result = await carryOutChange(
      {
        action: QueueObjectAction.UPLOAD_PATIENT_PHOTO,
        resourceId: present.resourceId,
        request: PatientAPI.uploadPhotoOffline(present.resourceId),
        filePath: photo,
        record,
        originally: present,
      },
      api,
    );
    return result.record ?? record;
  },
);
