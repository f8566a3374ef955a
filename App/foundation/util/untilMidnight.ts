import { startOfDay } from 'date-fns/startOfDay';
import { startOfTomorrow } from 'date-fns/startOfTomorrow';

/**
 * Caches the last result of `check` for the same value until midnight. Hundreds of components call it at each change of
 * the store, and parsing dates is slow.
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
