/** The `extra` argument of all thunks and listeners. */
export interface StoreServices {
  /**
   * Resolves once everything dispatched so far is persisted, fails when it can't be written. Await it before telling
   * the nurse that something is saved.
   */
  whenStored: () => Promise<void>;
}
