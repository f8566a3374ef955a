/** Small secrets, each under its own name (letters, digits, ".", "-" and "_"). */
export interface SecureStore {
  get: (name: string) => Promise<string | undefined>;
  set: (name: string, value: string) => Promise<void>;
  delete: (name: string) => Promise<void>;
}
