import equal from 'fast-deep-equal/es6';
import type { RootState } from '#/core/store/RootState';
import { kindOf } from './changeKinds';
import { getRecordIds } from './laterChanges';

interface LocalRecord {
  resourceId?: string;
  localId?: string;
  version?: number;
  /** Of a visit. */
  interventions?: unknown;
  documents?: unknown;
}

/** Returns a function that tells whether a record has queued changes. */
export function findUnsent({ sync }: RootState): (record: LocalRecord) => boolean {
  const ids = new Set(sync.queue.flatMap(getRecordIds));
  return ({ resourceId, localId }) => ids.has(resourceId || '-') || ids.has(localId || '-');
}

/**
 * Returns a function that tells whether a record must stay on this device although the server doesn't list it for the
 * nurse: she has unsent changes, or has the visit open, or has unsaved or refused input in it. A colleague may have
 * taken it over.
 */
export function findNeeded(state: RootState): (record: LocalRecord) => boolean {
  const isUnsent = findUnsent(state);
  const { activeVisitResourceId, drafts } = state.visit;
  const refusedIds = new Set(state.sync.failedQueueEntries.map(({ entered }) => entered?.resourceId));
  return record => {
    const { resourceId = '-' } = record;
    return (
      isUnsent(record) ||
      resourceId === activeVisitResourceId ||
      drafts[resourceId]?.form !== undefined ||
      refusedIds.has(resourceId)
    );
  };
}

/** Records that the sync has removed. It doesn't cover every day, so the server may still have them. */
const cleared = new WeakSet<LocalRecord>();

export const noteCleared = (records: LocalRecord[]): void => records.forEach(record => cleared.add(record));

/**
 * Whether a record has changed although it has kept its version: a photo was sent, for example. A visit that has only got
 * its patient's newer record hasn't: `keepNewerCopies` adds that to the server's answer too.
 */
const hasChanged = (own: LocalRecord, former?: LocalRecord): boolean =>
  own.interventions
    ? own.interventions !== former?.interventions || own.documents !== former?.documents
    : own !== former;

/**
 * Merges a list loaded from the server with the stored one. Keeps the local copy of records that have queued changes or
 * were saved during the request, and leaves out deleted ones. `local` is the stored list now, `before` the one at the
 * time of the request: the server's answer lacks records created since, and may have those deleted since. The same goes
 * for changes that were still queued then: `wasUnsent` tells which records had any.
 */
export function keepLocalChanges<Item extends LocalRecord>(
  loaded: Item[],
  local: Item[],
  state: RootState,
  before: readonly Item[] = local,
  wasUnsent: (record: Item) => boolean = () => false,
): Item[] {
  const isUnsent = findUnsent(state);
  const isNeeded = findNeeded(state);
  const deletedIds = new Set(
    state.sync.queue.filter(change => kindOf(change).deletes).map(({ resourceId }) => resourceId),
  );
  const localById = new Map(local.map(record => [record.resourceId, record]));
  const loadedIds = new Set(loaded.map(({ resourceId }) => resourceId));
  const formerById = new Map(before.map(record => [record.resourceId, record]));
  const isNewer = (own: Item, { version = 0 }: Item) => {
    const { version: ownVersion = 0, resourceId } = own;
    return ownVersion > version || (ownVersion === version && hasChanged(own, formerById.get(resourceId)));
  };
  const isGone = (record: Item) => {
    const { resourceId, version = 0 } = record;
    const former = formerById.get(resourceId);
    // One that was only moved to another day is newer.
    const isOld = former ? !cleared.has(former) && version <= (former.version ?? 0) : wasUnsent(record);
    return deletedIds.has(resourceId) || (isOld && !localById.has(resourceId));
  };
  return [
    ...loaded
      .filter(record => !isGone(record))
      .map(record => {
        const own = localById.get(record.resourceId);
        return own && (isUnsent(own) || isNewer(own, record) || equal(own, record)) ? own : record;
      }),
    ...local.filter(
      record =>
        (isNeeded(record) || wasUnsent(record) || !formerById.has(record.resourceId)) &&
        !loadedIds.has(record.resourceId),
    ),
  ];
}
