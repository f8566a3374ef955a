import type { StoreServices } from './StoreServices';

/**
 * `StoreServices.whenStored` as a thunk, for components. Call it when the app may be in the background: the store is
 * normally persisted by a timer, but timers don't run there.
 */
export const whenStored =
  () =>
  (_: unknown, __: unknown, services: StoreServices): Promise<void> =>
    services.whenStored();

/** Returns whether everything dispatched so far could be persisted. */
export const isStored = (services: StoreServices): Promise<boolean> =>
  services.whenStored().then(
    () => true,
    () => false,
  );
