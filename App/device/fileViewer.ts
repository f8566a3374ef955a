import { Directory, File, Paths } from 'expo-file-system';
import type { FileViewer } from './fileViewer.types';
import { toPrivatePath } from './toPrivatePath';

const UNKNOWN_TYPE = 'application/octet-stream';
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
  open: ({ address, contentType }) =>
    // Without a useful type, Android goes by the file extension.
    new File(address).preview({ mimeType: contentType === UNKNOWN_TYPE ? undefined : contentType }),
  async clear() {
    if (folder.exists) {
      folder.delete();
    }
  },
};
