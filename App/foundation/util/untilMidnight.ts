import { startOfDay } from 'date-fns/startOfDay';
import { startOfTomorrow } from 'date-fns/startOfTomorrow';

/**
 * Remembers what `check` said about a value for as long as it is the same value and the same day. Hundreds of elements
 * ask the same at each change of the store, and reading dates is slow.
 */
export function untilMidnight<Value>(check: (value: Value) => boolean): (value: Value) => boolean {
  let last: { value: Value; answer: boolean; from: number; until: number } | undefined;
  return value => {
    const now = Date.now();
    if (!last || last.value !== value || now < last.from || now >= last.until) {
      last = { value, answer: check(value), from: startOfDay(now).getTime(), until: startOfTomorrow().getTime() };
    }
    return last.answer;
  };
}
