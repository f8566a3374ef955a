import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { useCanPerformOnline } from './useCanPerformOnline';
import { useConnection } from './useConnection';
import { useIsCutOff } from './useIsCutOff';

type Load<Item> = (signal: AbortSignal) => Promise<Item>;

export interface FocusedLoadOptions {
  /** What the nurse is editing isn't replaced: only the first answer counts. */
  isForm?: boolean;
  /** The load finds an answer on this device when the server can't be asked. */
  worksOffline?: boolean;
  /** The message of a failure, which is told also when an earlier answer stays on the screen. */
  errorKey?: string;
}

type Loaded<Item> = { status: 'loading' | 'failed'; data?: undefined } | { status: 'empty' | 'ready'; data: Item };

export type FocusedLoad<Item> = Loaded<Item> & {
  /** Also true while an answer that is shown already is read again. */
  isLoading: boolean;
  reload: () => void;
};

const isEmpty = (data: unknown): boolean =>
  data === undefined || data === null || data === '' || (Array.isArray(data) && data.length === 0);

/**
 * Reads what only the screen around it shows: whenever the screen comes into view and when the server can be asked
 * again. Leaving aborts the read. What was read stays when a later read fails; that there was nothing doesn't.
 *
 * Wrap `load` in `useCallback`, with all that names what is read: another function asks for something else, and nothing
 * of the answer before is shown under its name. Without one, nothing is read yet.
 */
export function useFocusedLoad<Item>(
  load: Load<Item> | undefined,
  { isForm = false, worksOffline = false, errorKey }: FocusedLoadOptions = {},
): FocusedLoad<Item> {
  const canPerformOnline = useCanPerformOnline();
  const isCutOff = useIsCutOff();
  const { doWhenOnline } = useConnection();
  const [answer, setAnswer] = useState<{ load: Load<Item>; data?: Item; hasFailed: boolean }>();
  const [isLoading, setIsLoading] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const answered = useRef<{ load: Load<Item>; isEmpty: boolean }>(undefined);

  // The nurse may come back from adding the first record: she must not read that there is none.
  useFocusEffect(
    useCallback(() => {
      if (!isForm && answered.current?.isEmpty) {
        answered.current = undefined;
        setAnswer(undefined);
      }
    }, [isForm]),
  );

  useFocusEffect(
    useCallback(() => {
      const isAnswered = answered.current?.load === load;
      const canLoad = canPerformOnline || (worksOffline && !isAnswered);
      if (!load || !canLoad || (isForm && isAnswered)) {
        return undefined;
      }
      const request = new AbortController();
      const { signal } = request;
      const read = async () => {
        setIsLoading(true);
        try {
          const data = await load(signal);
          if (!signal.aborted) {
            answered.current = { load, isEmpty: isEmpty(data) };
            setAnswer({ load, data, hasFailed: false });
          }
        } catch (failure) {
          if (!signal.aborted && !isCancelled(failure)) {
            console.error('[UseFocusedLoad] A screen could not be loaded', describeFailure(failure));
            if (errorKey) {
              showErrorResponseMessage(errorKey, failure);
            }
            if (answered.current?.isEmpty) {
              answered.current = undefined;
            }
            setAnswer(last => (answered.current?.load === load ? last : { load, hasFailed: true }));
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
      // Another attempt is made by the same function.
      // oxlint-disable-next-line react/exhaustive-deps
    }, [load, canPerformOnline, isForm, worksOffline, errorKey, attempt]),
  );

  const tryAgain = () => setAttempt(attempt + 1);
  const reload = worksOffline ? tryAgain : () => doWhenOnline(tryAgain);
  const present = answer?.load === load ? answer : undefined;
  if (present && !present.hasFailed) {
    const data = present.data as Item;
    return { status: isEmpty(data) ? 'empty' : 'ready', data, isLoading, reload };
  }
  const isInVain = Boolean(present) || (load !== undefined && isCutOff && !worksOffline);
  return { status: isInVain && !isLoading ? 'failed' : 'loading', isLoading, reload };
}
