import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { DayPart } from '#/foundation/records/DayPart';
import type { Tour } from '#/foundation/records/Tour';
import type { Visit } from '#/foundation/records/Visit';
import { fromVisit, type VisitSummary } from '#/foundation/records/VisitSummary';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { getStatusesOf, type ListedStatus } from './listedStatuses';

const BY_EXECUTION = ['executionDateTime', 'patient.lastName', 'patient.firstName'];

interface Day {
  visits: Visit[];
  dayParts: DayPart[];
  tours: Tour[];
}

/** A visit without a time is listed in the part of the day that its tour names, not after the evening. */
function sortByDayPart(summaries: VisitSummary[], { dayParts, tours }: Day): VisitSummary[] {
  const filled = WorkListUtil.fillInGapsBetweenDayParts(dayParts);
  const placed = summaries.map(summary => ({
    summary,
    place: filled.indexOf(WorkListUtil.findDayPart(filled, tours, summary) ?? filled.at(-1)!),
  }));
  return placed.sort((a, b) => a.place - b.place).map(({ summary }) => summary);
}

/** Lists the stored visits of a day as the server would: the latest executed visit comes first. */
export function summarizeStoredVisits(day: Day, listed: ListedStatus, search?: string): VisitSummary[] {
  const statuses = getStatusesOf(listed);
  const found = day.visits.filter(visit => statuses.includes(visit.status) && VisitUtil.filter(visit, search));
  return listed === VisitStatus.EXECUTED
    ? ArrayUtil.sortByNestedProperties(found, BY_EXECUTION).reverse().map(fromVisit)
    : sortByDayPart(WorkListUtil.sortVisits(found).map(fromVisit), day);
}
