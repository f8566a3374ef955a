import { DateUtil, type DateInput } from '#/foundation/util/DateUtil';

const STORED_DAYS_BACK = 3;
const STORED_DAYS_AHEAD = 1;

/** Returns whether a daily sync stores this day on the phone: today's sync, or the one at `syncedAt`. */
export function isKeptOffline(date: string, syncedAt?: DateInput): boolean {
  const daysAgo = DateUtil.daysFromToday(date) - DateUtil.daysFromToday(syncedAt);
  return daysAgo <= STORED_DAYS_BACK && daysAgo >= -STORED_DAYS_AHEAD;
}
