import type { StateDatabase, StateRow } from '#/device/stateDatabase.types';
import { isObject } from '#/foundation/util/isObject';

type Slices = Record<string, unknown>;
type Path = readonly string[];

/** A slice as stored in its row: records on the paths are replaced by the numbers of their own rows. */
interface StoredSlice {
  paths: Path[];
  value: unknown;
}

interface SavedSlice {
  /** As last written. Absent when a part of it was lost on the disk: the next save then writes it again. */
  value?: unknown;
  recordRows: Set<number>;
}

export interface StoredSlices {
  slices: Slices;
  /** Whether every row could be read. A record that couldn't is missing in its list, a slice in `slices`. */
  isComplete: boolean;
}

interface StateStorage {
  /** Returns nothing when nothing is stored yet. */
  read: () => Promise<StoredSlices | undefined>;
  /** Resolves when this state, or a newer one, is persisted; fails when it can't be written. */
  save: (state: Slices) => Promise<void>;
  setAside: () => Promise<void>;
  /** Deletes what was set aside at least that many days ago. */
  deleteSetAside: (days: number) => Promise<void>;
}

const SLICE_PREFIX = 'slice/';
const LOST = Symbol('lost');

/** Returns nothing for a damaged text. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

function parseSlice(text: string): StoredSlice | undefined {
  const stored = parse(text) as StoredSlice | null | undefined;
  return Array.isArray(stored?.paths) && isObject(stored.value) ? stored : undefined;
}

/**
 * Persists the store's slices in a database, one row for each slice and one for each record on the given paths ("*"
 * matches every entry of a list or table). Only records whose object has changed are written, so a change costs about
 * the same however much is stored. What a failed write missed is written with the next one. `rebuild` restores a slice
 * whose own row is damaged from its records, oldest first.
 */
export function createStateStorage(
  database: StateDatabase,
  recordPaths: Record<string, Path[]>,
  rebuild: Record<string, (records: unknown[]) => unknown> = {},
): StateStorage {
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
    // All changes made during a write go into one write after it.
    waiting ??= running.catch(() => undefined).then(writeLatest);
    running = waiting;
    return waiting;
  }

  async function readRows(): Promise<StateRow[]> {
    try {
      return await database.readAll();
    } catch (error) {
      const rows = await database.readUndamaged();
      if (rows.length === 0) {
        throw error;
      }
      // The next write goes to a new database, and contains everything.
      mustSetAside = true;
      return rows;
    }
  }

  async function read(): Promise<StoredSlices | undefined> {
    const rows = await readRows();
    if (rows.length === 0) {
      return undefined;
    }
    // In a damaged database, a slice may have lost all of its rows; it is rebuilt all the same.
    const sliceRows = new Map<string, StoredSlice | undefined>(
      mustSetAside ? Object.keys(rebuild).map(name => [name, undefined]) : [],
    );
    const records = new Map<string, Map<number, unknown>>();
    for (const { id, value } of rows) {
      if (id.startsWith(SLICE_PREFIX)) {
        sliceRows.set(id.slice(SLICE_PREFIX.length), parseSlice(value));
        continue;
      }
      const end = id.lastIndexOf('/');
      const [name, row] = [id.slice(0, end), Number(id.slice(end + 1))];
      records.set(name, (records.get(name) ?? new Map<number, unknown>()).set(row, parse(value)));
      // The slice's own row may be lost.
      sliceRows.set(name, sliceRows.get(name));
      nextRow = Math.max(nextRow, row + 1);
    }

    const slices: Slices = {};
    let isComplete = !mustSetAside;
    for (const [name, stored] of sliceRows) {
      const ownRecords = records.get(name) ?? new Map<number, unknown>();
      let isWhole = true;
      const restoreRecord = (row: unknown) => {
        const record = ownRecords.get(row as number);
        if (!isObject(record)) {
          console.error(`[StateStorage] Row ${name}/${String(row)} can't be read`);
          isWhole = false;
          return LOST;
        }
        rowNumbers.set(record, row as number);
        return record;
      };
      slices[name] = stored?.paths.reduceRight((slice, path) => mapEntries(slice, path, restoreRecord), stored.value);
      if (slices[name] === undefined || slices[name] === LOST) {
        console.error(`[StateStorage] Row ${SLICE_PREFIX}${name} can't be read`);
        isWhole = false;
        const inOrder = [...ownRecords.keys()].sort((one, other) => one - other);
        slices[name] = rebuild[name]?.(inOrder.map(restoreRecord).filter(record => record !== LOST));
      }
      saved.set(name, { value: isWhole ? slices[name] : undefined, recordRows: new Set(ownRecords.keys()) });
      isComplete &&= isWhole;
    }
    return { slices, isComplete };
  }

  return {
    read,
    save,
    async setAside() {
      await running.catch(() => undefined);
      // If this fails, it is repeated before the next write, which would otherwise replace what couldn't be read.
      mustSetAside = true;
      await setAsideIfNeeded();
    },
    deleteSetAside(days) {
      const deletion = running
        .catch(() => undefined)
        .then(setAsideIfNeeded)
        .then(() => database.deleteSetAside(days));
      running = deletion;
      return deletion;
    },
  };
}

function mapRecords(value: unknown, path: Path, replace: (record: object) => number): unknown {
  return mapEntries(value, path, entry => (isObject(entry) ? replace(entry) : entry));
}

/**
 * Copies the value along the path and replaces what is at its end. Entries of a list or table that are `LOST` are left
 * out.
 */
function mapEntries(value: unknown, path: Path, replace: (entry: unknown) => unknown): unknown {
  const [step, ...rest] = path;
  if (step === undefined) {
    return replace(value);
  }
  if (!isObject(value)) {
    return value;
  }
  if (step !== '*') {
    if (!(step in value)) {
      return value;
    }
    const entry = mapEntries(value[step], rest, replace);
    return entry === LOST ? LOST : { ...value, [step]: entry };
  }
  const entries = Object.entries(value)
    .map(([key, entry]) => [key, mapEntries(entry, rest, replace)] as const)
    .filter(([, entry]) => entry !== LOST);
  return Array.isArray(value) ? entries.map(([, entry]) => entry) : Object.fromEntries(entries);
}
