const INTERVAL_MS = 5_000;
const TIMEOUT_MS = 15_000;

/**
 * Polls an address and reports each time whether it answers with status 200. Requests get lost on a weak network: one
 * that fails is repeated at once, and only the second failure in a row counts as unreachable.
 */
export function pollReachability(address: string, onAnswer: (isReachable: boolean) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let latest: AbortController | undefined;
  let hasAnswered = false;

  const stop = () => {
    clearTimeout(timer);
    latest?.abort();
    latest = undefined;
  };

  function pollNow() {
    stop();
    const request = new AbortController();
    latest = request;
    const finish = (isReachable: boolean) => {
      // Another request has replaced this one.
      if (latest !== request) {
        return;
      }
      stop();
      hasAnswered = isReachable;
      timer = setTimeout(pollNow, INTERVAL_MS);
      onAnswer(isReachable);
    };
    timer = setTimeout(() => finish(false), TIMEOUT_MS);
    fetch(address, { signal: request.signal, cache: 'no-store' }).then(
      ({ status }) => finish(status === 200),
      () => {
        if (latest === request && hasAnswered) {
          hasAnswered = false;
          pollNow();
        } else {
          finish(false);
        }
      },
    );
  }

  pollNow();
  return { pollNow, stop };
}
