/** What the store hands to every operation as "extra". */
export interface StoreServices {
  /**
   * Resolves when all that has been dispatched so far is on the disk, fails when it can't be written. Await it before
   * telling the nurse that something is saved.
   */
  whenStored: () => Promise<void>;
}
