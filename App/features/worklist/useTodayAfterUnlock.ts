import { useLayoutEffect, useRef } from 'react';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { setSelectedDate } from '#/data/workList/workListActions';
import { DateFormatter } from '#/foundation/util/DateFormatter';

/** The phone remembers the day that was shown: in the morning it would still be yesterday. */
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
