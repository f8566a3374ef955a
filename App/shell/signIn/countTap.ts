const WINDOW_MS = 30_000;
const MIN_TAPS = 10;

export interface Taps {
  count: number;
  /** The time of the first tap. */
  since?: number;
}

/** Counts the taps within half a minute of the first one. A later tap resets the count. */
export function countTap({ count, since }: Taps, now: number): Taps {
  if (since === undefined) {
    return { count: 1, since: now };
  }
  return now - since <= WINDOW_MS ? { count: count + 1, since } : { count: 0 };
}

export const areEnoughTaps = ({ count }: Taps) => count >= MIN_TAPS;
