export interface LocalAddress {
  /** Where the back end of a development machine answers, without a slash at its end. */
  backEnd: string;
  /** Where the authorisation page of that back end returns to. */
  redirectUrl: string;
}
