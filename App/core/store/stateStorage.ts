import type { StateDatabase, StateRow } from '#/device/stateDatabase.types';

type Slices = Record<string, unknown>;
type Path = readonly string[];

/** A slice as it lies in its row: records on the paths are replaced by the number of the row that holds them. */
interface StoredSlice {
  paths: Path[];
  value: unknown;
}

interface SavedSlice {
  /** Absent when the disk holds less than the store, so that the next write makes up for it. */
  value?: unknown;
  recordRows: Set<number>;
}

export interface StoredSlices {
  slices: Slices;
  /** Whether every row could be read. What couldn't is left out: a record of its list, a slice of all. */
  isComplete: boolean;
}

export interface StateStorage {
  /** Gives nothing when nothing is stored yet. */
  read: () => Promise<StoredSlices | undefined>;
  /** Resolves when this state, or a newer one, is on the disk; fails when it can't be written. */
  save: (state: Slices) => Promise<void>;
  setAside: () => Promise<void>;
  /** What has been set aside for so many days. */
  deleteSetAside: (days: number) => Promise<void>;
}

const SLICE_PREFIX = 'slice/';
const LOST = Symbol('lost');

/** A damaged text gives nothing. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

function parseSlice(text: string): StoredSlice | undefined {
  const stored = parse(text) as StoredSlice | null | undefined;
  return Array.isArray(stored?.paths) && isObject(stored.value) ? stored : undefined;
}

/**
 * Keeps the store's slices in a database, one row for each slice and one for each record on the given paths ("*" stands
 * for every entry of a list or table). A record whose object is still the same isn't written again, so the cost of one
 * change hardly grows with what the device holds. What a failed write left behind goes along with the next one.
 * `rebuild` makes a slice whose own row is damaged from its records, in the order in which they were made.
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
    // Whatever changes while a write is at work goes into one write after it.
    waiting ??= running.catch(() => undefined).then(writeLatest);
    running = waiting;
    return waiting;
  }

  async function read(): Promise<StoredSlices | undefined> {
    const rows = await database.readAll();
    if (rows.length === 0) {
      return undefined;
    }
    const sliceRows = new Map<string, StoredSlice | undefined>();
    const records = new Map<string, Map<number, unknown>>();
    for (const { id, value } of rows) {
      if (id.startsWith(SLICE_PREFIX)) {
        sliceRows.set(id.slice(SLICE_PREFIX.length), parseSlice(value));
        continue;
      }
      const end = id.lastIndexOf('/');
      const [name, row] = [id.slice(0, end), Number(id.slice(end + 1))];
      records.set(name, (records.get(name) ?? new Map<number, unknown>()).set(row, parse(value)));
      // Its slice's own row may be missing.
      sliceRows.set(name, sliceRows.get(name));
      nextRow = Math.max(nextRow, row + 1);
    }

    const slices: Slices = {};
    let isComplete = true;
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
      // When it fails now, it comes before the next write, which would otherwise replace what couldn't be read.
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
 * Copies only what lies on the path, and replaces what stands at its end. An entry of a list or table is left out when
 * that is lost.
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
    const entry = mapEntries((value as Slices)[step], rest, replace);
    return entry === LOST ? LOST : { ...value, [step]: entry };
  }
  const entries = Object.entries(value)
    .map(([key, entry]) => [key, mapEntries(entry, rest, replace)] as const)
    .filter(([, entry]) => entry !== LOST);
  return Array.isArray(value) ? entries.map(([, entry]) => entry) : Object.fromEntries(entries);
}
