import type { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Visit } from '#/foundation/records/Visit';
import { fromVisit, type VisitSummary } from '#/foundation/records/VisitSummary';

/**
 * Replaces summaries with newer visits from the phone: the nurse sees her changes at once, before the server lists
 * them.
 */
export function replaceOutdated(summaries: VisitSummary[], stored: Visit[], statuses: VisitStatus[]): VisitSummary[] {
  const known = new Map(stored.map(visit => [visit.resourceId, visit]));
  const findNewer = ({ resourceId, version }: VisitSummary) => {
    const visit = known.get(resourceId);
    return visit && visit.version > version ? visit : undefined;
  };
  // Returns the same array, so that the list isn't rendered again.
  if (!summaries.some(findNewer)) {
    return summaries;
  }
  return summaries.flatMap(summary => {
    const visit = findNewer(summary);
    if (!visit) {
      return summary;
    }
    return statuses.includes(visit.status) ? fromVisit(visit) : [];
  });
}
