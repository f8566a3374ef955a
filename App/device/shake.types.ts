/** Calls `action` each time the phone is shaken, until the returned function is called. */
export type OnShake = (action: () => void) => () => void;
