import { createFileForm } from '#/device/fileForm';

/** The body with which a patient's photo is uploaded. */
export const createPatientPhotoFormData = (uri: string, patientResourceId: string): Promise<FormData> =>
  createFileForm({ uri, name: `${patientResourceId}.jpeg`, type: 'image/jpeg' });
