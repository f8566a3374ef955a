import { useLayoutEffect, useRef } from 'react';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { setSelectedDate } from '#/data/workList/workListActions';
import { DateFormatter } from '#/foundation/util/DateFormatter';

/** Selects today at the first unlock of each day: otherwise the worklist would still show yesterday. */
export function useTodayAfterUnlock() {
  const dispatch = useAppDispatch();
  const locked = useAppSelector(selectAppLocked);
  const lastToday = useRef<string>(undefined);
  useLayoutEffect(() => {
    const today = DateFormatter.formatToInternationalDate();
    if (!locked && lastToday.current !== today) {
      lastToday.current = today;
      dispatch(setSelectedDate(today));
    }
  }, [dispatch, locked]);
}
