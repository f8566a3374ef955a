import { EXECUTED_STATUS_LIST, VisitStatus } from '#/foundation/codes/VisitStatus';

/** The tabs of a worklist. "EXECUTED" includes invoiced visits. */
export const LISTED_STATUSES = [VisitStatus.PLANNED, VisitStatus.EXECUTED, VisitStatus.CANCELLED] as const;
export type ListedStatus = (typeof LISTED_STATUSES)[number];

export const getStatusesOf = (listed: ListedStatus): VisitStatus[] =>
  listed === VisitStatus.EXECUTED ? EXECUTED_STATUS_LIST : [listed];
