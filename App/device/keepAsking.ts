const PAUSE_MS = 5_000;
const PATIENCE_MS = 15_000;

/** Asks an address over and over whether it answers with status 200, and reports each answer. */
export function keepAsking(address: string, onAnswer: (isReachable: boolean) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let latest: AbortController | undefined;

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
      timer = setTimeout(askNow, PAUSE_MS);
      onAnswer(isReachable);
    };
    timer = setTimeout(() => finish(false), PATIENCE_MS);
    fetch(address, { signal: request.signal, cache: 'no-store' }).then(
      ({ status }) => finish(status === 200),
      () => finish(false),
    );
  }

  askNow();
  return { askNow, stop };
}
