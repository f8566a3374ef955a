type Stored = Record<string, unknown>;

/** The record under `_persist` names the version that wrote the state; early versions had none. */
function versionOf(state: Stored): number {
  const { version } = (state._persist ?? {}) as { version?: number };
  return version ?? -1;
}

/** Runs the migrations between the version that wrote the state and the current one. */
export const createMigrate =
  (migrations: Record<number, (state: Stored) => Stored>) =>
  (stored: Stored, currentVersion: number): Stored => {
    let state = stored;
    for (let version = versionOf(stored) + 1; version <= currentVersion; version++) {
      state = migrations[version]?.(state) ?? state;
    }
    return state;
  };
