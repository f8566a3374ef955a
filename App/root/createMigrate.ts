import type { PersistedState, PersistMigrate } from 'redux-persist';

type Stored = Record<string, unknown>;

function versionOf(state: Stored): number {
  const { version } = (state._persist ?? {}) as { version?: number };
  return version ?? -1;
}

/** `onFailed` keeps a stored state that is of no use to this version out of the way of the next write. */
export function createMigrate(
  migrations: Record<number, (state: Stored) => Stored>,
  onFailed: () => Promise<void>,
): PersistMigrate {
  return async (stored, currentVersion) => {
    let state = stored as Stored | undefined;
    if (!state) {
      return undefined;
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
