export type Permission =
  | 'ACCESS_COARSE_LOCATION'
  | 'ACCESS_FINE_LOCATION'
  | 'BLUETOOTH_CONNECT'
  | 'BLUETOOTH_SCAN'
  | 'CAMERA'
  | 'READ_EXTERNAL_STORAGE';

/** After "never_ask_again" the system doesn't ask any more: the permission can only be given in its settings. */
export type PermissionAnswer = 'granted' | 'denied' | 'never_ask_again';

export interface Permissions {
  /** Which permissions exist depends on the version of Android. */
  getApiLevel(): number;
  /** Asks for all of them at once; those that the nurse has answered before aren't asked again. */
  request(names: Permission[]): Promise<Partial<Record<Permission, PermissionAnswer>>>;
  /** The app's own page in the system's settings. */
  openSettings(): Promise<void>;
}
