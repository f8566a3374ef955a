import { FOREIGN_ANSWER, toTransportError } from './transportErrors';

/**
 * What a failed attempt tells about a write. Only a refusal is certain. After anything else the server may have carried
 * it out all the same: it is sent again as it was, with its key.
 *
 * - `refused`: our server says no, and would say so again. Also what can't be sent at all, such as a lost file.
 * - `disturbed`: something answered, but not with yes or no: a server that is out of order, or the page of a firewall.
 *   That may go for this write alone.
 * - `unheard`: there was no answer, or no time or sign-in for one. No other write would fare better now.
 */
export type Verdict = 'refused' | 'disturbed' | 'unheard';

const UNHEARD = [401, 408, 429];

/** The one place that decides what became of a write. */
export function judgeFailure(error: unknown): Verdict {
  const { status = 0, reason, code } = toTransportError(error);
  if (status >= 500 || code === FOREIGN_ANSWER) {
    return 'disturbed';
  }
  return reason || UNHEARD.includes(status) ? 'unheard' : 'refused';
}

export const isRefused = (error: unknown): boolean => judgeFailure(error) === 'refused';
