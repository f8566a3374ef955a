import type { CreateFileForm } from './fileForm.types';

export const createFileForm: CreateFileForm = async file => {
  const form = new FormData();
  // React Native reads the file itself while sending; its form data takes this record where a browser wants a blob.
  form.append('file', file as unknown as Blob);
  return form;
};
