import { legacyStore } from '#/device/legacyStore';

const LEGACY_ITEM = 'persist:root';

/** Early versions kept the whole state in one plain item: JSON in which every slice is JSON once more. */
export async function importLegacyState(): Promise<Record<string, unknown> | undefined> {
  try {
    const item = await legacyStore.get(LEGACY_ITEM);
    if (!item) {
      return undefined;
    }
    const slices = JSON.parse(item) as Record<string, string>;
    return Object.fromEntries(Object.entries(slices).map(([name, slice]) => [name, JSON.parse(slice) as unknown]));
  } catch (error) {
    console.error('[ImportLegacyState] The old state could not be read', error instanceof Error ? error.name : '');
    return undefined;
  }
}

/** To be called only once the imported state is in the new database. */
export function removeLegacyState(): Promise<void> {
  return legacyStore.remove(LEGACY_ITEM);
}
