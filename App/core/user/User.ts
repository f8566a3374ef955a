export interface User {
  /** Identifies the person beyond this app and this sign-in. */
  danteroPersonId: string;
  coordinator?: boolean;
  teamCoordinator?: boolean;
}
