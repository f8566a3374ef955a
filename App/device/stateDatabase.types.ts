export interface StateRow {
  id: string;
  value: string;
}

/** A table of texts by id, on the disk of the device. */
export interface StateDatabase {
  readAll(): Promise<StateRow[]>;
  /** All of it or nothing, and safe against a dead battery once the promise resolves. */
  write(rows: StateRow[], deletedIds: string[]): Promise<void>;
  /** Keeps the present content out of reach of later writes and goes on with an empty database. */
  setAside(): Promise<void>;
  /** Deletes what was set aside at least so many days ago, with its key. */
  deleteSetAside(days: number): Promise<void>;
}

/**
 * Where the content is encrypted, everything waits while its key can't be read. `onUnreadable` is then called from time
 * to time and may tell the nurse; when it resolves the key is asked for again.
 */
export type OpenStateDatabase = (name: string, onUnreadable?: () => Promise<void>) => StateDatabase;
