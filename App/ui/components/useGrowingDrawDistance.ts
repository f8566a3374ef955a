import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState, type RefObject } from 'react';

import type { RecyclingListRef } from './RecyclingList';

const INITIAL_DISTANCE = 100;
const STEP = 100;
/** Rows further away may never be seen, and shouldn't re-render at each change of the store. */
const MAX_DISTANCE = 2000;
/** Without a timeout, the callback might never run on a busy phone. */
const IDLE_OPTIONS = { timeout: 500 };

/** Runs `work` once the phone is idle, unless the returned function is called before. */
function whenIdle(work: () => void): () => void {
  // Safari can't tell.
  if (!('requestIdleCallback' in globalThis)) {
    const timer = setTimeout(work, 50);
    return () => clearTimeout(timer);
  }
  const task = requestIdleCallback(work, IDLE_OPTIONS);
  return () => cancelIdleCallback(task);
}

/**
 * Returns the `drawDistance` for a list of a few dozen rows. It grows while the phone is idle, until all rows are
 * rendered and scrolling is smooth.
 */
export function useGrowingDrawDistance<Item>(list: RefObject<RecyclingListRef<Item> | null>): number {
  const [distance, setDistance] = useState(INITIAL_DISTANCE);
  useFocusEffect(
    useCallback(
      () =>
        whenIdle(() => {
          // Doubled, because the distance applies above and below the screen.
          if (
            distance < MAX_DISTANCE &&
            2 * distance < (list.current?.getChildContainerDimensions().height ?? Infinity)
          ) {
            setDistance(distance + STEP);
          }
        }),
      [list, distance],
    ),
  );
  return distance;
}
