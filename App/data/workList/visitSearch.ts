import type { VisitStatus } from '#/foundation/codes/VisitStatus';

/** Returns the search expression for one nurse's visits of a day, with any status if `statuses` is missing. */
export const describeVisits = (date: string, executorId: string, statuses: VisitStatus[] = []): string =>
  [
    `date==${date}`,
    `executor==${executorId}`,
    ...(statuses.length > 0 ? [`status=in=(${statuses.join(',')})`] : []),
  ].join(' and ');
