import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { useCanPerformOnline } from './useCanPerformOnline';
import { useConnection } from './useConnection';
import { useIsServerUnreachable } from './useIsServerUnreachable';

type Load<Item> = (signal: AbortSignal) => Promise<Item>;

export interface FocusedLoadOptions {
  /** Loads only once, so that a form that the nurse is editing isn't overwritten. */
  isForm?: boolean;
  /** `load` also works without a connection, with data from this device. */
  worksOffline?: boolean;
  /** The error message when loading fails. It is also shown when earlier data stays visible. */
  errorKey?: string;
}

type Loaded<Item> = { status: 'loading' | 'failed'; data?: undefined } | { status: 'empty' | 'ready'; data: Item };

export type FocusedLoad<Item> = Loaded<Item> & {
  /** Also true while visible data is being reloaded. */
  isLoading: boolean;
  /** Reading it again has failed, so the data may lack what the nurse has saved since: see `ReloadedData`. */
  isOutdated?: boolean;
  reload: () => void;
};

const isEmpty = (data: unknown): boolean =>
  data === undefined || data === null || data === '' || (Array.isArray(data) && data.length === 0);

/**
 * Loads data that only one screen shows: each time the screen gets the focus, and when the server can be reached again.
 * Losing the focus aborts the request. When reloading fails, earlier data stays visible, unless it was empty.
 *
 * Wrap `load` in `useCallback`, with everything that identifies the data as dependencies: a new function discards the
 * data of the previous one. While `load` is undefined, nothing is loaded.
 */
export function useFocusedLoad<Item>(
  load: Load<Item> | undefined,
  { isForm = false, worksOffline = false, errorKey }: FocusedLoadOptions = {},
): FocusedLoad<Item> {
  const canPerformOnline = useCanPerformOnline();
  const isServerUnreachable = useIsServerUnreachable();
  const { doWhenOnline } = useConnection();
  const [result, setResult] = useState<{ load: Load<Item>; data?: Item; hasFailed: boolean }>();
  const [isLoading, setIsLoading] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const loaded = useRef<{ load: Load<Item>; isEmpty: boolean }>(undefined);

  // The nurse may return from adding the first record. Until it is loaded, she must not read that there is none.
  useFocusEffect(
    useCallback(() => {
      if (!isForm && loaded.current?.isEmpty) {
        loaded.current = undefined;
        setResult(undefined);
      }
    }, [isForm]),
  );

  useFocusEffect(
    useCallback(() => {
      const isLoaded = loaded.current?.load === load;
      const canLoad = canPerformOnline || (worksOffline && !isLoaded);
      if (!load || !canLoad || (isForm && isLoaded)) {
        return undefined;
      }
      const request = new AbortController();
      const { signal } = request;
      const read = async () => {
        setIsLoading(true);
        try {
          const data = await load(signal);
          if (!signal.aborted) {
            loaded.current = { load, isEmpty: isEmpty(data) };
            setResult({ load, data, hasFailed: false });
          }
        } catch (failure) {
          if (!signal.aborted && !isCancelled(failure)) {
            console.error('[UseFocusedLoad] A screen could not be loaded', describeFailure(failure));
            if (errorKey) {
              showErrorResponseMessage(errorKey, failure);
            }
            if (loaded.current?.isEmpty) {
              loaded.current = undefined;
            }
            setResult(last => ({
              load,
              data: loaded.current?.load === load ? last?.data : undefined,
              hasFailed: true,
            }));
          }
        }
        if (!signal.aborted) {
          setIsLoading(false);
        }
      };
      void read();
      return () => {
        request.abort();
        setIsLoading(false);
      };
      // `attempt` is only there to load again.
      // oxlint-disable-next-line react/exhaustive-deps
    }, [load, canPerformOnline, isForm, worksOffline, errorKey, attempt]),
  );

  const tryAgain = () => setAttempt(attempt + 1);
  const reload = worksOffline ? tryAgain : () => doWhenOnline(tryAgain);
  const current = result?.load === load ? result : undefined;
  if (current && (!current.hasFailed || !isEmpty(current.data))) {
    const data = current.data as Item;
    return {
      status: isEmpty(data) ? 'empty' : 'ready',
      data,
      isLoading,
      isOutdated: current.hasFailed && !isLoading,
      reload,
    };
  }
  const cannotLoad = Boolean(current) || (load !== undefined && isServerUnreachable && !worksOffline);
  return { status: cannotLoad && !isLoading ? 'failed' : 'loading', isLoading, reload };
}
