import type { AppDispatch, RootState } from '#/core/store/RootState';
import { selectActiveDayParts } from '#/data/workList/workListSelectors';
import { VisitActionsOnMerge } from '#/foundation/codes/VisitActionsOnMerge';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { saveOrMergeVisit, type VisitSave } from '#/features/visit/saveOrMergeVisit';

interface Plan extends Pick<VisitSave, 'visit' | 'originalVisit' | 'isDirect'> {
  /** Saves the visit by itself, when it isn't merged. Receives the visit with its day part. */
  save: (visit: Visit) => Promise<Visit>;
}

/** Saves a planned visit. Returns the saved visit, which is another one after a merge. */
export const planVisit =
  ({ visit, save, ...others }: Plan) =>
  (dispatch: AppDispatch, getState: () => RootState): Promise<Visit> => {
    const planned = VisitUtil.addDayPartIdToVisit(visit, selectActiveDayParts(getState()));
    const { PLAN } = VisitActionsOnMerge;
    return dispatch(saveOrMergeVisit({ ...others, visit: planned, action: PLAN, save: () => save(planned) }));
  };
