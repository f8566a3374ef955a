import { DateUtil } from '#/foundation/util/DateUtil';

/** What is known of a change or file that the server has neither accepted nor refused. */
export interface Failures {
  /** When it first failed, in UTC. */
  since: string;
  /** How often it failed after it had been overtaken. */
  count: number;
  /** Since it last failed, another one has been accepted that speaks against it. */
  isOvertaken?: boolean;
  /** The last answer was a refusal, but the server may have it already: see `attemptChange`. */
  wasRefused?: boolean;
}

const MOST_FAILURES = 3;

export const countFailure = (before: Failures | undefined, wasRefused: boolean): Failures => ({
  since: before?.since ?? new Date().toISOString(),
  count: (before?.count ?? 0) + Number(before?.isOvertaken ?? false),
  wasRefused,
});

/** Returns whether to give up on a change or file that has just failed. */
export const isHopeless = ({ count }: Failures): boolean => count >= MOST_FAILURES;

/**
 * Notes for what has failed that `accepted` was accepted. That speaks against others of its kind, and from the next day's
 * first sync on against all: otherwise, a kind that always fails would keep the nurse offline for ever. If `accepted` had
 * failed too, the fault passes by itself, and the count starts anew.
 */
export function overtake<Item extends { failures?: Failures }>(
  item: Item,
  accepted: { failures?: Failures },
  isSameKind: boolean,
  lastSuccessfulSync?: string,
): Item {
  const { failures } = item;
  const isLate = failures && lastSuccessfulSync && DateUtil.isDateAfter(failures.since, lastSuccessfulSync);
  if (!failures || !(isSameKind || isLate)) {
    return item;
  }
  const change = accepted.failures ? { count: 0, isOvertaken: false } : { isOvertaken: true };
  return { ...item, failures: { ...failures, ...change } };
}
