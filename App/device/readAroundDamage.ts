import type { StateRow } from './stateDatabase.types';

/**
 * Reads a damaged database from its start up to the damage, then from its end back to it. `read` must open a new
 * connection each time: once SQLite has met the damage, a connection can't read any more.
 */
export async function readAroundDamage(read: (order: 'ASC' | 'DESC') => AsyncIterable<StateRow>): Promise<StateRow[]> {
  const rows = new Map<string, StateRow>();
  for (const order of ['ASC', 'DESC'] as const) {
    try {
      for await (const row of read(order)) {
        rows.set(row.id, row);
      }
    } catch {
      console.error(`[ReadAroundDamage] ${rows.size} rows could be read so far`);
    }
  }
  return [...rows.values()];
}
