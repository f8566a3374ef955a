import { useMemo } from 'react';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectError } from './eidSelectors';
import { createReadingTrigger } from './createReadingTrigger';

/** Returns the error of the last card, and functions to read one on the current screen. */
export function useEidReader() {
  const store = useAppStore();
  const trigger = useMemo(() => createReadingTrigger(store), [store]);
  return { error: useAppSelector(selectError), ...trigger };
}
