import { describeFailure } from '#/core/http/transportErrors';

export interface HistoryReading {
  /** The page that the next fetch asks for. */
  page: number;
  loading: boolean;
  /** Whether the last fetch failed. */
  hasFailed: boolean;
  /** False until the first page is loaded, also again: the nurse may have saved something since. */
  isAnswered: boolean;
}

export const UNREAD_HISTORY: HistoryReading = { page: 1, loading: false, hasFailed: false, isAnswered: false };

/** Resolves to undefined when no request can be sent. */
type LoadPage = (page: number) => Promise<{ hasMore: boolean } | undefined>;

/**
 * Loads a history into the store, one page at a time. The first page replaces all that was loaded before, so a second
 * request at the same time could leave a gap. A failed fetch changes nothing.
 */
export function createHistoryReader(load: LoadPage, onChange: (reading: HistoryReading) => void) {
  let reading = UNREAD_HISTORY;
  let hasMore = true;
  let running: Promise<void> | undefined;
  let shouldRestart = false;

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
    // A single change, as each one renders the screen.
    change({
      page: answer ? page + 1 : page,
      isAnswered: answer !== undefined || page > 1,
      ...(!shouldRestart && { loading: false, hasFailed: !answer }),
    });
    if (shouldRestart) {
      shouldRestart = false;
      await read(1);
    }
  }

  /** Loads the next page, or with `force` starts again at the first one as soon as the running request has ended. */
  return async (force = false): Promise<void> => {
    if (running) {
      shouldRestart ||= force;
    } else if (force || hasMore || reading.page === 1) {
      running = read(force ? 1 : reading.page).finally(() => {
        running = undefined;
      });
    }
    await running;
  };
}
