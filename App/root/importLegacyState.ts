import { legacyStore } from '#/device/legacyStore';

const LEGACY_ITEM = 'persist:root';

/**
 * Early versions kept the whole state in one plain item: JSON in which every slice is JSON once more. They kept the PIN
 * where this one can't read it, so the nurse signs in once and chooses a new one; her unsent changes wait for that.
 */
export async function importLegacyState(): Promise<Record<string, unknown> | undefined> {
  try {
    const item = await legacyStore.get(LEGACY_ITEM);
    if (!item) {
      return undefined;
    }
    const slices = JSON.parse(item) as Record<string, string>;
    const state: Record<string, object | undefined> = Object.fromEntries(
      Object.entries(slices).map(([name, slice]) => [name, JSON.parse(slice) as object]),
    );
    return { ...state, auth: undefined, user: { ...state.user, isPinCodeActive: false } };
  } catch (error) {
    console.error('[ImportLegacyState] The old state could not be read', error instanceof Error ? error.name : '');
    return undefined;
  }
}

/** To be called only once the imported state is in the new database. */
export function removeLegacyState(): Promise<void> {
  return legacyStore.remove(LEGACY_ITEM);
}
