import type { CreateFileForm } from './fileForm.types';
import { localFiles } from './localFiles';

export const createFileForm: CreateFileForm = async ({ uri, name, type }) => {
  const content = await (await localFiles.read(uri)).arrayBuffer();
  const form = new FormData();
  form.append('file', new Blob([content], { type }), name);
  return form;
};
