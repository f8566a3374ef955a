import type { RootState } from '#/core/store/RootState';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import type { VisitDraft } from './visitSlice';

export const selectActiveVisit = ({ visit, workList }: RootState) =>
  visit.activeVisitResourceId ? WorkListUtil.getVisitById(workList.workList, visit.activeVisitResourceId) : undefined;

/**
 * Returns whether the visit was executed or cancelled since the nurse filled in this form. Restored, her draft would
 * show her own entries as what was done, and saving it would overwrite a colleague's.
 */
export const selectIsDraftOutdated = ({ workList }: RootState, form: VisitDraft['form']): boolean => {
  const stored = form && WorkListUtil.getVisitById(workList.workList, form.record.resourceId);
  return Boolean(stored && VisitUtil.isVisitPlanned(form.record) && !VisitUtil.isVisitPlanned(stored));
};
