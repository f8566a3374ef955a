import type { StoreServices } from './StoreServices';

/** `StoreServices.whenStored` as a thunk, for components. */
export const whenStored =
  () =>
  (_: unknown, __: unknown, services: StoreServices): Promise<void> =>
    services.whenStored();
