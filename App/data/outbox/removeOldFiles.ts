import { describeFailure } from '#/core/http/transportErrors';
import type { RootState } from '#/core/store/RootState';
import { localFiles } from '#/device/localFiles';

const HOUR_MS = 3_600_000;

/**
 * Deletes kept files that nothing waits to send or to save. Not at once: a visit that was open while its photo went out
 * is saved without that photo, which is then sent again.
 */
export async function removeOldFiles({ sync, heldQueues, visit }: RootState, minimalAge = HOUR_MS): Promise<void> {
  try {
    // One from the future was kept before the clock was set back, and nothing tells how long ago.
    const isOld = ({ keptAt }: { keptAt: number }) => Math.abs(Date.now() - keptAt) >= minimalAge;
    const old = (await localFiles.listKept()).filter(isOld);
    const waiting = old.length > 0 ? JSON.stringify([sync, heldQueues, visit.drafts]) : '';
    for (const { address } of old) {
      if (!waiting.includes(address)) {
        await localFiles.remove(address);
      }
    }
  } catch (error) {
    console.error('[RemoveOldFiles] Files that are no longer needed stay', describeFailure(error));
  }
}
