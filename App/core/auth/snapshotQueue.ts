import type { EnvironmentType } from '../../foundation/codes/EnvironmentType';
import { selectEnvironment } from '../config/configSelectors';
import type { RootState } from '../store/RootState';

type SyncState = RootState['sync'];

/** What a nurse hasn't sent yet, kept on this device for her next sign-in to the same environment. */
export interface HeldQueue {
  danteroPersonId: string;
  environment: EnvironmentType;
  queue: SyncState['queue'];
  failedQueueEntries: SyncState['failedQueueEntries'];
  unsentFiles: SyncState['unsentFiles'];
}

/** Gives nothing when all has been sent. */
export function snapshotQueue(state: RootState): HeldQueue | undefined {
  const { queue, failedQueueEntries, unsentFiles } = state.sync;
  const danteroPersonId = state.user.user?.danteroPersonId;
  if (!danteroPersonId || queue.length + failedQueueEntries.length + unsentFiles.length === 0) {
    return undefined;
  }
  return { danteroPersonId, environment: selectEnvironment(state), queue, failedQueueEntries, unsentFiles };
}
