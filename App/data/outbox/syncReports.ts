import type { TransportError } from '#/core/http/transportErrors';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { NumberUtil } from '#/foundation/util/NumberUtil';
import type { FailedQueueEntry } from './queueObject';

/** What the replays since the last report did. */
export interface OfflineReport {
  succeededCount: number;
  invalidCount: number;
  failedQueueEntries: FailedQueueEntry[];
  /** Runs that a connection problem stopped. */
  retries?: number;
}

const SYNC_COUNTS = ['syncedCount', 'noUpdateNeededCount', 'addedCount', 'deletedCount', 'updatedCount'] as const;

type SyncCounts = Record<(typeof SYNC_COUNTS)[number], number>;

/** What the online syncs since the last report did. */
export interface SyncReport extends SyncCounts {
  duration: string[];
  error: TransportError[];
}

export const emptyOfflineReport = (): OfflineReport => ({ succeededCount: 0, invalidCount: 0, failedQueueEntries: [] });

/** What was added to a report while it was on its way; nothing when that is all. */
export function subtractOfflineReport(report: OfflineReport, sent: OfflineReport): OfflineReport | undefined {
  const rest: OfflineReport = {
    succeededCount: report.succeededCount - sent.succeededCount,
    invalidCount: report.invalidCount - sent.invalidCount,
    failedQueueEntries: report.failedQueueEntries.slice(sent.failedQueueEntries.length),
    retries: NumberUtil.subtract(report.retries, [sent.retries]) || undefined,
  };
  const isEmpty = !rest.succeededCount && !rest.invalidCount && !rest.retries && !rest.failedQueueEntries.length;
  return isEmpty ? undefined : rest;
}

const mapCounts = (getCount: (name: keyof SyncCounts) => number) =>
  Object.fromEntries(SYNC_COUNTS.map(name => [name, getCount(name)])) as SyncCounts;

export const addSyncReports = (report: Partial<SyncReport> = {}, added: Partial<SyncReport>): SyncReport => ({
  ...mapCounts(name => NumberUtil.add(report[name], added[name])),
  duration: ArrayUtil.merge(report.duration, added.duration),
  error: ArrayUtil.merge(report.error, added.error),
});

/** As `subtractOfflineReport`. */
export function subtractSyncReport(report: SyncReport, sent: SyncReport): SyncReport | undefined {
  const rest: SyncReport = {
    ...mapCounts(name => report[name] - sent[name]),
    duration: report.duration.slice(sent.duration.length),
    error: report.error.slice(sent.error.length),
  };
  return rest.duration.length > 0 || SYNC_COUNTS.some(name => rest[name]) ? rest : undefined;
}
