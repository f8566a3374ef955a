import equal from 'fast-deep-equal/es6';
import type { FailedQueueEntry, QueueObject } from './queueObject';

const queueObjectIdMatches = (a: QueueObject, b: QueueObject): boolean =>
  a.resourceId === b.resourceId && (!b.visitResourceId || a.visitResourceId === b.visitResourceId);

const isSameFailure = (reported: FailedQueueEntry, failure: FailedQueueEntry): boolean => {
  const [before, now] = [reported.queueObject, failure.queueObject];
  return (
    queueObjectIdMatches(before, now) &&
    before.action === now.action &&
    before.file?.fileId === now.file?.fileId &&
    before.request.url === now.request.url &&
    equal(before.request.body, now.request.body) &&
    reported.errorResponse?.code === failure.errorResponse?.code &&
    reported.errorResponse?.message === failure.errorResponse?.message
  );
};

export const OfflineUtil = {
  queueObjectIdMatches,

  /** Returns the failures that aren't in the report yet. What the nurse `entered` is never the same as before. */
  filterDuplicateFailedQueueObjects: (failures: FailedQueueEntry[], reported: FailedQueueEntry[]): FailedQueueEntry[] =>
    failures.filter(failure => failure.entered || !reported.some(entry => isSameFailure(entry, failure))),
};
