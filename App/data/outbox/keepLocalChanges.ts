import type { RootState } from '#/core/store/RootState';
import { kindOf } from './changeKinds';
import { getRecordIds } from './laterChanges';

export interface LocalRecord {
  resourceId?: string;
  localId?: string;
  version?: number;
}

/** Tells which records have changes that the server doesn't know yet. */
export function findUnsent({ sync }: RootState): (record: LocalRecord) => boolean {
  const ids = new Set(sync.queue.flatMap(getRecordIds));
  return ({ resourceId, localId }) => ids.has(resourceId || '-') || ids.has(localId || '-');
}

/**
 * For every load: what the server gave, but with this device's own copy of each record that has unsent changes, or that
 * was saved while the answer was on its way. `local` is what is stored of the same list, `before` what was when the
 * server was asked; records that are newer than that stay in it, and those that the nurse deleted stay away.
 */
export function keepLocalChanges<Item extends LocalRecord>(
  loaded: Item[],
  local: Item[],
  state: RootState,
  before: readonly Item[] = local,
): Item[] {
  const isUnsent = findUnsent(state);
  const deletedIds = new Set(
    state.sync.queue.filter(change => kindOf(change).deletes).map(({ resourceId }) => resourceId),
  );
  const localById = new Map(local.map(record => [record.resourceId, record]));
  const loadedIds = new Set(loaded.map(({ resourceId }) => resourceId));
  const formerIds = new Set(before.map(({ resourceId }) => resourceId));
  return [
    ...loaded
      .filter(({ resourceId }) => !deletedIds.has(resourceId))
      .map(record => {
        const own = localById.get(record.resourceId);
        return own && (isUnsent(own) || (own.version ?? 0) > (record.version ?? 0)) ? own : record;
      }),
    ...local.filter(
      record => (isUnsent(record) || !formerIds.has(record.resourceId)) && !loadedIds.has(record.resourceId),
    ),
  ];
}
