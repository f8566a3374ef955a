import axios from 'axios';
import type { ReportReachability } from './connectivity.types';

const INTERVAL_MS = 5_000;
const TIMEOUT_MS = 15_000;

/**
 * Polls an address and reports each time whether it answers with status 200. Requests get lost on a weak network, and a
 * gateway may fail for a moment: a request that fails is repeated at once, and only the second failure in a row counts
 * as unreachable.
 */
export function pollReachability(address: string, onAnswer: ReportReachability) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let latest = new AbortController();
  let hasAnswered = false;

  const stop = () => {
    clearTimeout(timer);
    latest.abort();
  };

  function pollNow() {
    stop();
    latest = new AbortController();
    const { signal } = latest;
    const askedAt = performance.now();
    const finish = (isReachable: boolean) => {
      // It has finished before, or another request has replaced it.
      if (signal.aborted) {
        return;
      }
      stop();
      const isFirstFailure = hasAnswered && !isReachable;
      hasAnswered = isReachable;
      if (isFirstFailure) {
        pollNow();
      } else {
        timer = setTimeout(pollNow, INTERVAL_MS);
        onAnswer(isReachable, askedAt);
      }
    };
    // The phone doesn't keep to its own limit while an upload blocks the connection.
    timer = setTimeout(() => finish(false), TIMEOUT_MS);
    // Not `fetch`: on the phone it has no limit, and connections of its own.
    axios.get(address, { timeout: TIMEOUT_MS, signal }).then(
      ({ status }) => finish(status === 200),
      () => finish(false),
    );
  }

  pollNow();
  return { pollNow, stop };
}
