import type { VisitStatus } from '#/foundation/codes/VisitStatus';

/** The search expression for one nurse's visits of a day; without statuses, all of them. */
export const describeVisits = (date: string, executorId: string, statuses: VisitStatus[] = []): string =>
  [
    `date==${date}`,
    `executor==${executorId}`,
    ...(statuses.length > 0 ? [`status=in=(${statuses.join(',')})`] : []),
  ].join(' and ');
