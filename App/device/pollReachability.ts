const PAUSE_MS = 5_000;
const PATIENCE_MS = 15_000;

/**
 * Asks an address over and over whether it answers with status 200, and reports each answer. On a weak network questions
 * get lost: one that does is asked again at once, and only the second in a row means that nobody is there.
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

  function askNow() {
    stop();
    const request = new AbortController();
    latest = request;
    const finish = (isReachable: boolean) => {
      // Another question has taken its place.
      if (latest !== request) {
        return;
      }
      stop();
      hasAnswered = isReachable;
      timer = setTimeout(askNow, PAUSE_MS);
      onAnswer(isReachable);
    };
    timer = setTimeout(() => finish(false), PATIENCE_MS);
    fetch(address, { signal: request.signal, cache: 'no-store' }).then(
      ({ status }) => finish(status === 200),
      () => {
        if (latest === request && hasAnswered) {
          hasAnswered = false;
          askNow();
        } else {
          finish(false);
        }
      },
    );
  }

  askNow();
  return { askNow, stop };
}
