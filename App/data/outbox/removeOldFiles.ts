import { describeFailure } from '#/core/http/transportErrors';
import type { RootState } from '#/core/store/RootState';
import { localFiles } from '#/device/localFiles';

const HOUR_MS = 3_600_000;

/**
 * Deletes copied files that no unsent change or draft refers to. Only after an hour: a save that crosses the upload of a
 * photo removes it from the server, and it has to be uploaded again.
 */
export async function removeOldFiles(
  { sync, heldQueues, visit, keptForms }: RootState,
  minimalAge = HOUR_MS,
): Promise<void> {
  try {
    // A date far in the future counts as old too: the clock has been set back since.
    const isOld = ({ keptAt }: { keptAt: number }) => Math.abs(Date.now() - keptAt) >= minimalAge;
    const old = (await localFiles.listKept()).filter(isOld);
    const waiting = old.length > 0 ? JSON.stringify([sync, heldQueues, visit.drafts, keptForms]) : '';
    for (const { address } of old) {
      if (!waiting.includes(address)) {
        await localFiles.remove(address);
      }
    }
  } catch (error) {
    console.error('[RemoveOldFiles] Files that are no longer needed stay', describeFailure(error));
  }
}
