import type { CreateFileForm } from './fileForm.types';

export const createFileForm: CreateFileForm = async ({ uri, name, type }) => {
  const form = new FormData();
  // React Native reads the file itself while sending, but would send its name in percent code, and the app wouldn't
  // find the file again under the name that it gave. So the part is described here, the way a browser does it.
  const fileName = name.replace(/"/g, '%22').replace(/[\r\n]+/g, ' ');
  const headers = { 'content-disposition': `form-data; name="file"; filename="${fileName}"`, 'content-type': type };
  return Object.assign(form, { getParts: () => [{ uri, headers, fieldName: 'file' }] });
};
