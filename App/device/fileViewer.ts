import { Directory, File, Paths } from 'expo-file-system';
import type { FileViewer } from './fileViewer.types';
import { toPrivatePath } from './toPrivatePath';

const folder = new Directory(Paths.cache, 'viewed');

export const fileViewer: FileViewer = {
  async save({ ids, name, data, contentType }) {
    const file = new File(folder, ...toPrivatePath(ids, name));
    try {
      file.create({ intermediates: true, overwrite: true });
      await file.write(data);
    } catch (error) {
      // Otherwise a part of a document would pass for the whole.
      if (file.exists) {
        file.delete();
      }
      throw error;
    }
    return { address: file.uri, contentType };
  },
  open({ address, contentType }) {
    const file = new File(address);
    // The server may not know the type, and Android finds none for a whole name with a space or an accent in it.
    const { type } = new File(folder, `file${file.extension}`);
    return file.preview({ mimeType: type || contentType });
  },
  async clear() {
    if (folder.exists) {
      folder.delete();
    }
  },
};
