import { fileViewer } from '#/device/fileViewer';
import { localFiles } from '#/device/localFiles';

/** At a start and after a sign-out no screen is open that shows a downloaded file, or a form that holds a picked one. */
export async function removeOpenedFiles(): Promise<void> {
  const results = await Promise.allSettled([fileViewer.clear(), localFiles.letGo()]);
  if (results.some(({ status }) => status === 'rejected')) {
    console.error('[RemoveOpenedFiles] Files that are no longer needed stay');
  }
}
