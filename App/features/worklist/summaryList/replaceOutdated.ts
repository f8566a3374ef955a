import type { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Visit } from '#/foundation/records/Visit';
import { fromVisit, type VisitSummary } from '#/foundation/records/VisitSummary';

/** What the nurse has just done shows at once, not when the server has listed the day again. */
export function replaceOutdated(summaries: VisitSummary[], stored: Visit[], statuses: VisitStatus[]): VisitSummary[] {
  const newer = new Map(stored.map(visit => [visit.resourceId, visit]));
  return summaries.flatMap(summary => {
    const visit = newer.get(summary.resourceId);
    if (!visit || visit.version <= summary.version) {
      return summary;
    }
    return statuses.includes(visit.status) ? fromVisit(visit) : [];
  });
}
