import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState, type RefObject } from 'react';

import type { RecyclingListRef } from './RecyclingList';

const FIRST = 100;
const STEP = 100;
/** Rows that nobody may come to shouldn't follow each change of the store. */
const LAST = 2000;
/** A busy phone is never idle. */
const AT_THE_LATEST = { timeout: 500 };

/**
 * For a list of some dozens of rows: how far beyond the screen it is to be drawn. That grows whenever the phone has nothing
 * to do, until all rows are there and scrolling draws none.
 */
export function useDrawnAhead<Item>(list: RefObject<RecyclingListRef<Item> | null>): number {
  const [distance, setDistance] = useState(FIRST);
  useFocusEffect(
    useCallback(() => {
      const task = requestIdleCallback(() => {
        // It reaches as far on both sides.
        if (distance < LAST && 2 * distance < (list.current?.getChildContainerDimensions().height ?? Infinity)) {
          setDistance(distance + STEP);
        }
      }, AT_THE_LATEST);
      return () => cancelIdleCallback(task);
    }, [list, distance]),
  );
  return distance;
}
