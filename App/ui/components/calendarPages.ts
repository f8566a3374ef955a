import { add } from 'date-fns/add';
import { eachDayOfInterval } from 'date-fns/eachDayOfInterval';
import { eachMonthOfInterval } from 'date-fns/eachMonthOfInterval';
import { eachYearOfInterval } from 'date-fns/eachYearOfInterval';
import { endOfDay } from 'date-fns/endOfDay';
import { endOfMonth } from 'date-fns/endOfMonth';
import { endOfYear } from 'date-fns/endOfYear';
import { getYear } from 'date-fns/getYear';
import { startOfDay } from 'date-fns/startOfDay';
import { startOfMonth } from 'date-fns/startOfMonth';
import { startOfYear } from 'date-fns/startOfYear';
import type { Duration } from 'date-fns';

/** A page shows the days of a month, the months of a year, or twelve years. */
export type CalendarView = 'days' | 'months' | 'years';

/** The days that can be chosen. A missing bound means no limit. */
export interface DateRange {
  first?: Date;
  last?: Date;
}

interface Period {
  start: Date;
  end: Date;
}

const YEARS_ON_PAGE = 12;

const PAGE_STEPS: Record<CalendarView, Duration> = {
  days: { months: 1 },
  months: { years: 1 },
  years: { years: YEARS_ON_PAGE },
};

const getYearBlock = (date: Date): Period => {
  const start = startOfYear(add(date, { years: -(getYear(date) % YEARS_ON_PAGE) }));
  return { start, end: endOfYear(add(start, { years: YEARS_ON_PAGE - 1 })) };
};

const PAGES: Record<CalendarView, (date: Date) => Period> = {
  days: date => ({ start: startOfMonth(date), end: endOfMonth(date) }),
  months: date => ({ start: startOfYear(date), end: endOfYear(date) }),
  years: getYearBlock,
};

const CELLS: Record<CalendarView, { list: (page: Period) => Date[]; end: (start: Date) => Date }> = {
  days: { list: eachDayOfInterval, end: endOfDay },
  months: { list: eachMonthOfInterval, end: endOfMonth },
  years: { list: eachYearOfInterval, end: endOfYear },
};

const isReachable = ({ start, end }: Period, { first, last }: DateRange): boolean =>
  (!first || end >= startOfDay(first)) && (!last || start <= endOfDay(last));

/** Returns the page's cells: the first day of each, and whether it contains a day that can be chosen. */
export const getCalendarCells = (view: CalendarView, shown: Date, range: DateRange) =>
  CELLS[view]
    .list(PAGES[view](shown))
    .map(start => ({ start, isEnabled: isReachable({ start, end: CELLS[view].end(start) }, range) }));

/** Returns a day on the next (1) or previous (-1) page, or undefined if no day there can be chosen. */
export const turnPage = (view: CalendarView, shown: Date, direction: 1 | -1, range: DateRange): Date | undefined => {
  const { years = 0, months = 0 } = PAGE_STEPS[view];
  const date = add(shown, { years: years * direction, months: months * direction });
  return isReachable(PAGES[view](date), range) ? date : undefined;
};
