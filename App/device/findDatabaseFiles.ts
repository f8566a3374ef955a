/** File name and key of the database in use; those set aside stay known, so that they can still be opened. */
export interface DatabaseFile {
  file: string;
  key: string;
}

interface Steps {
  /** The entry of the secure store; fails while the phone can't decrypt it. */
  readEntry: () => Promise<string | undefined>;
  /** Whether there is a database of an earlier run. */
  hasFiles: () => Promise<boolean>;
  /** Called when the entry still can't be read after a while; another attempt follows once it resolves. */
  onUnreadable?: () => Promise<void>;
}

const PAUSES_MS = [100, 300, 1_000, 2_000];
const LATER_PAUSE_MS = 500;

const pause = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds));

function parseEntry(entry: string | undefined): DatabaseFile[] {
  try {
    const files = entry ? (JSON.parse(entry) as DatabaseFile[]) : [];
    return Array.isArray(files) ? files : [];
  } catch {
    return [];
  }
}

/**
 * Returns the known database files, the one in use first; none on a new phone. While the secure store can't be read
 * this keeps trying, since a new database would hide a whole day's work. Fails when the store can be read but the key
 * of an existing database is gone.
 */
export async function findDatabaseFiles({ readEntry, hasFiles, onUnreadable }: Steps): Promise<DatabaseFile[]> {
  for (let attempt = 0; ; attempt++) {
    let isReadable = true;
    const entry = await readEntry().catch(() => {
      console.error('[FindDatabaseFiles] The key of the database could not be read');
      isReadable = false;
      return undefined;
    });
    const files = parseEntry(entry);
    if (files.length > 0 || (isReadable && !(await hasFiles()))) {
      return files;
    }
    if (attempt >= PAUSES_MS.length) {
      if (isReadable) {
        throw new Error('The key of the database is missing');
      }
      await onUnreadable?.();
    }
    await pause(PAUSES_MS[attempt] ?? LATER_PAUSE_MS);
  }
}
