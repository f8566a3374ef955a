/*
 * For each listed status, this fetches today's visits through the service, summarizes the visits
 * in the phone's store for the same day, and turns both into rows with `toListedVisit`. The two
 * lists must match in content and order, because `useRows` keeps a row's object only while its
 * content stays equal.
 */
import { expect, it } from 'vitest';
import { ROLES } from '#/server/seed/people';
import { setupPhone } from '#/test/support/setupPhone';
import { visitService } from '#/data/workList/visitService';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { SortingOrder } from '#/foundation/codes/SortingOrder';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { getStatusesOf, LISTED_STATUSES } from './listedStatuses';
import { summarizeStoredVisits } from './summarizeStoredVisits';
import { toListedVisit } from './useRows';

const { phone } = setupPhone();

it.each(LISTED_STATUSES)(
  'the rows of the %s visits stay the same when the connection goes or returns',
  async status => {
    // `toStrictEqual` compares by position, so the order must match too: DESC for the executed
    // visits, ASC for the others.
    const query = {
      date: DateFormatter.formatToInternationalDate(),
      executorId: ROLES.MARIJKE.resourceId,
      statusList: getStatusesOf(status),
      sortingOrder: status === VisitStatus.EXECUTED ? SortingOrder.DESC : SortingOrder.ASC,
      page: 1,
    };
    // A failed query gives an empty list, which can't pass, since `stored` must not be empty.
    const { data = [] } = await phone.dispatch(visitService.endpoints.findVisitSummaries.initiate(query));
    const { dayParts, tours } = phone.state.workList;
    const stored = summarizeStoredVisits({ visits: selectVisitsOfToday(phone.state), dayParts, tours }, status);
    expect(stored).not.toEqual([]);
    const toRows = (visits: VisitSummary[]) => visits.map(visit => toListedVisit(visit, visit.location?.address));
    // A field that only one of them has would render the row again too.
    expect(toRows(stored)).toStrictEqual(toRows(data));
  },
);
