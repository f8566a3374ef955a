/*
 * Builds the form for a patient's photo, naming the file after the id.
 */
import { createFileForm } from '#/device/fileForm';

export const createPatientPhotoFormData = (uri: string, patientResourceId: string): Promise<FormData> =>
  createFileForm({ uri, name: `${patientResourceId}.jpeg`, type: 'image/jpeg' });
