import { fileViewer } from '#/device/fileViewer';
import { localFiles } from '#/device/localFiles';

/**
 * Deletes downloaded and picked files. Only call it after the app has started or the nurse has signed out: no screen
 * uses them then.
 */
export async function removeOpenedFiles(): Promise<void> {
  const results = await Promise.allSettled([fileViewer.clear(), localFiles.release()]);
  if (results.some(({ status }) => status === 'rejected')) {
    console.error('[RemoveOpenedFiles] Files that are no longer needed stay');
  }
}
