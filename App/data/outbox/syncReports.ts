import type { TransportError } from '#/core/http/transportErrors';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { NumberUtil } from '#/foundation/util/NumberUtil';
import type { FailedQueueEntry } from './queueObject';

/** Statistics about sending the queue since the last report. */
export interface OfflineReport {
  succeededCount: number;
  invalidCount: number;
  failedQueueEntries: FailedQueueEntry[];
  /** The number of runs that a connection problem stopped. */
  retries?: number;
}

const SYNC_COUNTS = ['syncedCount', 'noUpdateNeededCount', 'addedCount', 'deletedCount', 'updatedCount'] as const;

type SyncCounts = Record<(typeof SYNC_COUNTS)[number], number>;

/** Statistics about the daily syncs since the last report. */
export interface SyncReport extends SyncCounts {
  duration: string[];
  error: TransportError[];
}

export const emptyOfflineReport = (): OfflineReport => ({ succeededCount: 0, invalidCount: 0, failedQueueEntries: [] });

/** Returns what was added to a report while it was being sent, if anything. */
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

export function subtractSyncReport(report: SyncReport, sent: SyncReport): SyncReport | undefined {
  const rest: SyncReport = {
    ...mapCounts(name => report[name] - sent[name]),
    duration: report.duration.slice(sent.duration.length),
    error: report.error.slice(sent.error.length),
  };
  return rest.duration.length > 0 || SYNC_COUNTS.some(name => rest[name]) ? rest : undefined;
}
