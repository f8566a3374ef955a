/**
 * Files on the device: picked, photographed, or kept until they are sent. Android may empty the folders of pickers and
 * the camera at any time, so what has to last is copied into a private folder first.
 */
export interface LocalFiles {
  /** False for an address on the server. */
  isLocal(address?: string): boolean;
  exists(address: string): Promise<boolean>;
  /** Copies a file, or the content of a "data:" address, into the private folder; returns the copy's address. */
  keep(address: string): Promise<string>;
  /** Whether the address is that of a kept copy. */
  isKept(address?: string): boolean;
  /** Every kept copy with the time at which it was made, in milliseconds. */
  listKept(): Promise<{ address: string; keptAt: number }[]>;
  /**
   * Takes over a file of a picker or the camera, out of the system's reach, for a form that may be open for hours;
   * returns its new address. It stays until `release`.
   */
  hold(address: string): Promise<string>;
  /** Deletes a held file that has been sent, or all of them when no form can be open. */
  release(address?: string): Promise<void>;
  read(address: string): Promise<Blob>;
  remove(address: string): Promise<void>;
  /** An address that an image or a viewer can open. */
  toViewable(address: string): Promise<string>;
}
