import type { CreateFileForm } from './fileForm.types';

export const createFileForm: CreateFileForm = async ({ uri, name, type }) => {
  const form = new FormData();
  // React Native would send the file name percent-encoded, and the app wouldn't recognise the uploaded file by its
  // name. So the headers are written here, the way a browser does.
  const fileName = name.replace(/"/g, '%22').replace(/[\r\n]+/g, ' ');
  const headers = { 'content-disposition': `form-data; name="file"; filename="${fileName}"`, 'content-type': type };
  return Object.assign(form, { getParts: () => [{ uri, headers, fieldName: 'file' }] });
};
