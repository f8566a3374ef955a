import { DateUtil } from '#/foundation/util/DateUtil';

/** What is known of a change or file that the server has neither accepted nor refused. */
export interface Failures {
  /** When it first failed, in UTC. */
  since: string;
  /** How often it failed although the server had just accepted another one: the fault is then probably its own. */
  count: number;
  /** Whether the server has accepted another one since it last failed. */
  wasOtherAccepted?: boolean;
  /** The last answer was a refusal, but the server may have it already: see `attemptChange`. */
  wasRefused?: boolean;
}

const MOST_FAILURES = 3;

export const countFailure = (before: Failures | undefined, wasRefused: boolean): Failures => ({
  since: before?.since ?? new Date().toISOString(),
  count: (before?.count ?? 0) + Number(before?.wasOtherAccepted ?? false),
  wasRefused,
});

/** Returns whether to give up on a change or file that has just failed. */
export const shouldGiveUp = ({ count }: Failures): boolean => count >= MOST_FAILURES;

/**
 * Notes in a failed change or file that the server has accepted another one: the fault then seems to be its own. On the
 * first day, only others of the same kind count, because the server may have trouble with a whole kind. From the next
 * day's first sync on, all others count: otherwise, a kind that always fails would keep the nurse offline for ever. If
 * `accepted` had failed before too, the server itself was in trouble, and the count starts anew.
 */
export function noteAccepted<Item extends { failures?: Failures }>(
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
  const change = accepted.failures ? { count: 0, wasOtherAccepted: false } : { wasOtherAccepted: true };
  return { ...item, failures: { ...failures, ...change } };
}
