import type { StoreServices } from './StoreServices';

/** Ends once all changes up to now are on the disk; fails when they can't be written. */
export const whenStored =
  () =>
  (_: unknown, __: unknown, services: StoreServices): Promise<void> =>
    services.whenStored();
