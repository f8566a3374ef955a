import type { RootState } from '#/core/store/RootState';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';

export const selectActiveVisit = ({ visit, workList }: RootState) =>
  visit.activeVisitResourceId ? WorkListUtil.getVisitById(workList.workList, visit.activeVisitResourceId) : undefined;
