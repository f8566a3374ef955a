export interface StateRow {
  id: string;
  value: string;
}

/** A table of texts by id, on the disk of the device. */
export interface StateDatabase {
  readAll(): Promise<StateRow[]>;
  /**
   * For use after `readAll` has failed: reads the rows outside the damaged part. This database can't be written to any
   * more.
   */
  readUndamaged(): Promise<StateRow[]>;
  /** Writes everything or nothing. Once the promise resolves, the rows survive a power failure. */
  write(rows: StateRow[], deletedIds: string[]): Promise<void>;
  /** Keeps the current content out of reach of later writes and continues with an empty database. */
  setAside(): Promise<void>;
  /** Deletes what was set aside at least so many days ago, with its key. */
  deleteSetAside(days: number): Promise<void>;
}

/**
 * On a phone, `readAll` fails only when the content is damaged or its key is lost. After any other failure it calls
 * `askToTryAgain`, and tries again once that resolves.
 */
export type OpenStateDatabase = (name: string, askToTryAgain?: () => Promise<void>) => StateDatabase;
