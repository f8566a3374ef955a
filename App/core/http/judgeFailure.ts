import { FOREIGN_ANSWER, toTransportError } from './transportErrors';

/**
 * What the failure of a write means. Only a refused write is certain not to be saved. After any other failure, the
 * server may have saved it, so it is sent again unchanged, with the same key.
 *
 * - `refused`: our server refuses the write, and would refuse it again. Also used for a file that no longer exists.
 * - `unclear`: the answer was a server error, or didn't come from our server. Other writes may still succeed.
 * - `unreachable`: there was no answer, the server was too busy, or the sign-in has expired. Other writes would fail
 *   too.
 */
export type Verdict = 'refused' | 'unclear' | 'unreachable';

const UNREACHABLE = [401, 408, 429];

export function judgeFailure(error: unknown): Verdict {
  const { status = 0, reason, code } = toTransportError(error);
  if (status >= 500 || code === FOREIGN_ANSWER) {
    return 'unclear';
  }
  return reason || UNREACHABLE.includes(status) ? 'unreachable' : 'refused';
}

export const isRefused = (error: unknown): boolean => judgeFailure(error) === 'refused';
