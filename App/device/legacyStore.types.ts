/** The plain store in which early versions kept their state; it is only read and cleared. */
export interface LegacyStore {
  get: (key: string) => Promise<string | null>;
  remove: (key: string) => Promise<void>;
}
