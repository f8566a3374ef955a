import { describeFailure } from '#/core/http/transportErrors';

export interface HistoryReading {
  /** The next one that a plain fetch asks for. */
  page: number;
  loading: boolean;
  /** The last fetch came back without an answer. */
  hasFailed: boolean;
  /** The server has answered at least once. */
  isAnswered: boolean;
}

export const UNREAD_HISTORY: HistoryReading = { page: 1, loading: false, hasFailed: false, isAnswered: false };

/** Ends without a value when the server can't be asked. */
type LoadPage = (page: number) => Promise<{ hasMore: boolean } | undefined>;

/**
 * Reads a history into the store page by page, never two at a time: each first page clears away what was read before, so
 * a late one of another reading would leave a gap. A fetch without an answer changes nothing.
 */
export function createHistoryReader(load: LoadPage, onChange: (reading: HistoryReading) => void) {
  let reading = UNREAD_HISTORY;
  let hasMore = true;
  let running: Promise<void> | undefined;
  let startsAgain = false;

  const change = (changes: Partial<HistoryReading>) => {
    reading = { ...reading, ...changes };
    onChange(reading);
  };

  async function read(page: number) {
    change({ loading: true });
    let answer: { hasMore: boolean } | undefined;
    try {
      answer = await load(page);
    } catch (failure) {
      console.warn('[useObservationDetails] Fetch observation details failed', describeFailure(failure));
    }
    if (answer) {
      ({ hasMore } = answer);
    }
    // At once: each change draws the screen.
    change({
      ...(answer && { page: page + 1, isAnswered: true }),
      ...(!startsAgain && { loading: false, hasFailed: !answer }),
    });
    if (startsAgain) {
      startsAgain = false;
      await read(1);
    }
  }

  /** The next page, or with `force` the first one again, after the page that is on its way. */
  return async (force = false): Promise<void> => {
    if (running) {
      startsAgain ||= force;
    } else if (force || hasMore || reading.page === 1) {
      running = read(force ? 1 : reading.page).finally(() => {
        running = undefined;
      });
    }
    await running;
  };
}
