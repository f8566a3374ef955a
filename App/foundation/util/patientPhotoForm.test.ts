/*
 * Checks the name, type and size of the file in the form.
 */
import { expect, test } from 'vitest';

import { createPatientPhotoFormData } from './patientPhotoForm';

test('a photo is sent as a JPEG that bears the id of its patient', async () => {
  // Four base64 characters hold three bytes, hence the size.
  const form = await createPatientPhotoFormData('data:image/jpeg;base64,/9j/', 'patient-1');
  const file = form.get('file') as File;
  expect([file.name, file.type, file.size]).toEqual(['patient-1.jpeg', 'image/jpeg', 3]);
});
