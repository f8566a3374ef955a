const WINDOW_MS = 30_000;
const MIN_TAPS = 10;

export interface Taps {
  count: number;
  /** The time of the first one. */
  since?: number;
}

/** Taps count together within half a minute of the first. One that comes later only ends the count. */
export function countTap({ count, since }: Taps, now: number): Taps {
  if (since === undefined) {
    return { count: 1, since: now };
  }
  return now - since <= WINDOW_MS ? { count: count + 1, since } : { count: 0 };
}

export const areEnoughTaps = ({ count }: Taps) => count >= MIN_TAPS;
