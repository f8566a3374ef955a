import type { RootState } from '#/core/store/RootState';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';

/** The visit that is open on its detail screen, as it is stored now. */
export const selectActiveVisit = ({ visit, workList }: RootState) =>
  visit.activeVisitResourceId ? WorkListUtil.getVisitById(workList.workList, visit.activeVisitResourceId) : undefined;
