import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Visit } from '#/foundation/records/Visit';
import { fromVisit, type VisitSummary } from '#/foundation/records/VisitSummary';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { getStatusesOf, type ListedStatus } from './listedStatuses';

const BY_EXECUTION = ['executionDateTime', 'patient.lastName', 'patient.firstName'];

/** A list of the day as the server would give it, made from the stored visits: the latest executed comes first. */
export function summarizeStoredVisits(visits: Visit[], listed: ListedStatus, search?: string): VisitSummary[] {
  const statuses = getStatusesOf(listed);
  const found = visits.filter(visit => statuses.includes(visit.status) && VisitUtil.filter(visit, search));
  const sorted =
    listed === VisitStatus.EXECUTED
      ? ArrayUtil.sortByNestedProperties(found, BY_EXECUTION).reverse()
      : WorkListUtil.sortVisits(found);
  return sorted.map(fromVisit);
}
