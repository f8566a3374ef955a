import { DateUtil } from '#/foundation/util/DateUtil';

/** What is known of a change or file that the server has neither accepted nor refused. */
export interface Failures {
  /** When it first failed, in UTC. */
  since: string;
  /** How often it failed after another one of its kind had been accepted. */
  overtaken: number;
  /** Another one of its kind has been accepted since it last failed. */
  isOvertaken?: boolean;
  /** The last answer was a refusal, but the server may have it already: see `attemptChange`. */
  wasRefused?: boolean;
}

const MOST_OVERTAKEN = 3;

export const countFailure = (before: Failures | undefined, wasRefused: boolean): Failures => ({
  since: before?.since ?? new Date().toISOString(),
  overtaken: (before?.overtaken ?? 0) + Number(before?.isOvertaken ?? false),
  wasRefused,
});

/**
 * Returns whether to give up on a change or file that has just failed. It is the cause itself if others of its kind are
 * accepted. A whole kind that fails gets until the next day, so that the nurse doesn't work offline for ever.
 */
export const isHopeless = ({ since, overtaken }: Failures, lastSuccessfulSync?: string): boolean =>
  overtaken >= MOST_OVERTAKEN || (lastSuccessfulSync !== undefined && DateUtil.isDateAfter(since, lastSuccessfulSync));
