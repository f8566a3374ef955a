import type { PersistedState, PersistMigrate } from 'redux-persist';
import { importLegacyState } from './importLegacyState';

type Stored = Record<string, unknown>;

interface MigrateOptions {
  /** Called with an imported state of an early version, before it is used. */
  onImported: () => void;
  /** The stored state is of no use to this version; it must be kept out of the way of the next write. */
  onFailed: () => Promise<void>;
}

function versionOf(state: Stored): number {
  const { version } = (state._persist ?? {}) as { version?: number };
  return version ?? -1;
}

export function createMigrate(
  migrations: Record<number, (state: Stored) => Stored>,
  { onImported, onFailed }: MigrateOptions,
): PersistMigrate {
  return async (stored, currentVersion) => {
    let state = stored as Stored | undefined;
    if (!state) {
      state = await importLegacyState();
      if (!state) {
        return undefined;
      }
      onImported();
    }
    try {
      for (let version = versionOf(state) + 1; version <= currentVersion; version++) {
        state = migrations[version]?.(state) ?? state;
      }
      return state as unknown as PersistedState;
    } catch (error) {
      console.error('[CreateMigrate] The stored state could not be migrated', error instanceof Error ? error.name : '');
      await onFailed();
      return undefined;
    }
  };
}
