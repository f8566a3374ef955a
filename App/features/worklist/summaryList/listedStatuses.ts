import { EXECUTED_STATUS_LIST, VisitStatus } from '#/foundation/codes/VisitStatus';

/** The tabs of a worklist. "EXECUTED" stands for all visits that were carried out, invoiced ones too. */
export const LISTED_STATUSES = [VisitStatus.PLANNED, VisitStatus.EXECUTED, VisitStatus.CANCELLED] as const;
export type ListedStatus = (typeof LISTED_STATUSES)[number];

export const getStatusesOf = (listed: ListedStatus): VisitStatus[] =>
  listed === VisitStatus.EXECUTED ? EXECUTED_STATUS_LIST : [listed];
