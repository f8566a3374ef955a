import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { selectUserProfile } from '#/core/user/userSelectors';
import { findExecutionDateTime } from '#/data/workList/prepareVisit';
import { correctVisit, executeVisit } from '#/data/workList/workListAsyncThunks';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitActionsOnMerge } from '#/foundation/codes/VisitActionsOnMerge';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { saveOrMergeVisit } from './saveOrMergeVisit';

/** Whoever has executed the visit: the acts that this nurse has done in it since are in her own name. */
function signNewActs(visit: Visit, originalVisit: Visit, nurse = visit.executor): Visit {
  const isDone = ({ status }: Intervention) => status === InterventionStatus.EXECUTED;
  const doneBefore = new Set(originalVisit.interventions.filter(isDone).map(({ resourceId }) => resourceId));
  const interventions = visit.interventions.map(act =>
    isDone(act) && !doneBefore.has(act.resourceId) ? { ...act, executor: nurse, responsibleNurse: nurse } : act,
  );
  return { ...visit, interventions };
}

/** Executes a planned visit or saves an executed one. Returns the saved visit, which is another one after a merge. */
export const submitVisit =
  (entered: Visit, originalVisit: Visit) =>
  (dispatch: AppDispatch, getState: () => RootState): Promise<Visit> => {
    const nurse = selectUserProfile(getState())?.practitionerRole;
    const visit = signNewActs(VisitUtil.followDomicile(entered), originalVisit, nurse);
    const isExecuted = VisitUtil.isVisitExecuted(visit);
    MatomoTracker.trackEvent(
      AnalyticsCategories.VISIT,
      isExecuted ? AnalyticsActions.UPDATE_VISIT : AnalyticsActions.EXECUTE_VISIT,
    );
    if (isExecuted) {
      const save = () => dispatch(correctVisit({ visit, originalVisit })).unwrap();
      return dispatch(saveOrMergeVisit({ visit, originalVisit, action: VisitActionsOnMerge.PLAN, save }));
    }
    // The time of her press: she may answer a question much later.
    const executionDateTime = findExecutionDateTime(visit, getState());
    const executed = { ...visit, status: VisitStatus.EXECUTED, executionDateTime };
    const save = () => dispatch(executeVisit({ visitToExecute: executed, originalVisit })).unwrap();
    return dispatch(saveOrMergeVisit({ visit: executed, originalVisit, action: VisitActionsOnMerge.EXECUTE, save }));
  };
