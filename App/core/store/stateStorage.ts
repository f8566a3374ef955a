import type { StateDatabase, StateRow } from '#/device/stateDatabase.types';

type Slices = Record<string, unknown>;
type Path = readonly string[];

/** A slice as it lies in its row: records on the paths are replaced by the number of the row that holds them. */
interface StoredSlice {
  paths: Path[];
  value: unknown;
}

interface SavedSlice {
  value: unknown;
  recordRows: Set<number>;
}

export interface StateStorage {
  /** Gives nothing when nothing is stored yet. */
  read: () => Promise<Slices | undefined>;
  /** Resolves when this state, or a newer one, is on the disk; fails when it can't be written. */
  save: (state: Slices) => Promise<void>;
  setAside: () => Promise<void>;
}

const SLICE_PREFIX = 'slice/';

/**
 * Keeps the store's slices in a database, one row for each slice and one for each record on the given paths ("*" stands
 * for every entry of a list or table). A record whose object is still the same isn't written again, so the cost of one
 * change hardly grows with what the device holds. What a failed write left behind goes along with the next one.
 */
export function createStateStorage(database: StateDatabase, recordPaths: Record<string, Path[]>): StateStorage {
  const rowNumbers = new WeakMap<object, number>();
  const saved = new Map<string, SavedSlice>();
  let nextRow = 1;
  let latest: Slices = {};
  let running: Promise<void> = Promise.resolve();
  let waiting: Promise<void> | undefined;
  let mustSetAside = false;

  async function setAsideIfNeeded() {
    if (mustSetAside) {
      await database.setAside();
      mustSetAside = false;
      saved.clear();
    }
  }

  async function writeLatest() {
    waiting = undefined;
    await setAsideIfNeeded();
    const rows: StateRow[] = [];
    const deletedIds: string[] = [];
    const written = new Map<string, SavedSlice>();
    for (const [name, value] of Object.entries(latest)) {
      const before = saved.get(name);
      if (before && before.value === value) {
        continue;
      }
      const paths = recordPaths[name] ?? [];
      const recordRows = new Set<number>();
      const replaceRecord = (record: object) => {
        let row = rowNumbers.get(record);
        if (row === undefined) {
          row = nextRow++;
          rowNumbers.set(record, row);
        }
        if (!recordRows.has(row) && !before?.recordRows.has(row)) {
          rows.push({ id: `${name}/${row}`, value: JSON.stringify(record) });
        }
        recordRows.add(row);
        return row;
      };
      const skeleton = paths.reduce((slice, path) => mapRecords(slice, path, replaceRecord), value);
      rows.push({ id: SLICE_PREFIX + name, value: JSON.stringify({ paths, value: skeleton } satisfies StoredSlice) });
      before?.recordRows.forEach(row => !recordRows.has(row) && deletedIds.push(`${name}/${row}`));
      written.set(name, { value, recordRows });
    }
    for (const [name, { recordRows }] of saved) {
      if (!(name in latest)) {
        deletedIds.push(SLICE_PREFIX + name, ...[...recordRows].map(row => `${name}/${row}`));
      }
    }
    if (rows.length > 0 || deletedIds.length > 0) {
      await database.write(rows, deletedIds);
    }
    [...saved.keys()].filter(name => !(name in latest)).forEach(name => saved.delete(name));
    written.forEach((slice, name) => saved.set(name, slice));
  }

  function save(state: Slices): Promise<void> {
    latest = state;
    // Whatever changes while a write is at work goes into one write after it.
    waiting ??= running.catch(() => undefined).then(writeLatest);
    running = waiting;
    return waiting;
  }

  async function read(): Promise<Slices | undefined> {
    const rows = await database.readAll();
    if (rows.length === 0) {
      return undefined;
    }
    const byId = new Map<string, unknown>(rows.map(({ id, value }) => [id, JSON.parse(value)]));
    const slices: Slices = {};
    for (const [id, stored] of byId) {
      if (!id.startsWith(SLICE_PREFIX)) {
        nextRow = Math.max(nextRow, Number(id.slice(id.lastIndexOf('/') + 1)) + 1);
        continue;
      }
      const name = id.slice(SLICE_PREFIX.length);
      const { paths, value } = stored as StoredSlice;
      const recordRows = new Set<number>();
      const restoreRecord = (row: unknown) => {
        const record = byId.get(`${name}/${String(row)}`);
        if (typeof record !== 'object' || record === null) {
          throw new Error(`[StateStorage] Row ${name}/${String(row)} is missing`);
        }
        recordRows.add(row as number);
        rowNumbers.set(record, row as number);
        return record;
      };
      slices[name] = paths.reduceRight((slice, path) => mapEntries(slice, path, restoreRecord), value);
      saved.set(name, { value: slices[name], recordRows });
    }
    return slices;
  }

  return {
    read,
    save,
    async setAside() {
      await running.catch(() => undefined);
      // When it fails now, it comes before the next write, which would otherwise replace what couldn't be read.
      mustSetAside = true;
      await setAsideIfNeeded();
    },
  };
}

function mapRecords(value: unknown, path: Path, replace: (record: object) => number): unknown {
  return mapEntries(value, path, entry => (typeof entry === 'object' && entry !== null ? replace(entry) : entry));
}

/** Copies only what lies on the path, and replaces what stands at its end. */
function mapEntries(value: unknown, path: Path, replace: (entry: unknown) => unknown): unknown {
  const [step, ...rest] = path;
  if (step === undefined) {
    return replace(value);
  }
  if (typeof value !== 'object' || value === null) {
    return value;
  }
  if (step !== '*') {
    return step in value ? { ...value, [step]: mapEntries((value as Slices)[step], rest, replace) } : value;
  }
  if (Array.isArray(value)) {
    return value.map(entry => mapEntries(entry, rest, replace));
  }
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, mapEntries(entry, rest, replace)]));
}
