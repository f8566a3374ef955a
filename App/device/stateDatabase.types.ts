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
}

export type OpenStateDatabase = (name: string) => StateDatabase;
