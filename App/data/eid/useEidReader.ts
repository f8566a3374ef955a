import { useMemo } from 'react';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectError } from './eidSelectors';
import { createReadingTrigger } from './createReadingTrigger';

/** Why the last card could not be read or used, and the ways to read one on the screen in sight. */
export function useEidReader() {
  const store = useAppStore();
  const trigger = useMemo(() => createReadingTrigger(store), [store]);
  return { error: useAppSelector(selectError), ...trigger };
}
