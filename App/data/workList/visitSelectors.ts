import type { RootState } from '#/core/store/RootState';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import type { VisitDraft } from './visitSlice';

/** The visit that is open on its detail screen, as it is stored now. */
export const selectActiveVisit = ({ visit, workList }: RootState) =>
  visit.activeVisitResourceId ? WorkListUtil.getVisitById(workList.workList, visit.activeVisitResourceId) : undefined;

/**
 * Whether the visit was carried out or cancelled since the nurse filled in this form of it. She would read her own entries
 * there as what was done, and save them over her colleague's.
 */
export const selectIsOvertaken = ({ workList }: RootState, form: VisitDraft['form']): boolean => {
  const stored = form && WorkListUtil.getVisitById(workList.workList, form.record.resourceId);
  return Boolean(stored && VisitUtil.isVisitPlanned(form.record) && !VisitUtil.isVisitPlanned(stored));
};
