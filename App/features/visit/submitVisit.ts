/*
 * Turns the visit form into either an execution or a correction, and hands it to saveOrMergeVisit
 * with a save function for the case without a merge. The acts are signed first, so both routes
 * pass on the same signed visit. The status of the entered visit, not of the original, decides
 * which route is taken.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { selectUserProfile } from '#/core/user/userSelectors';
import { findExecutionDateTime } from '#/data/workList/prepareVisit';
import { correctVisit, executeVisit } from '#/data/workList/workListAsyncThunks';
import { VisitActionsOnMerge } from '#/foundation/codes/VisitActionsOnMerge';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { signNewActs } from './keepVisitChanges';
import { saveOrMergeVisit } from './saveOrMergeVisit';

/** Executes a planned visit or saves an executed one. Returns the saved visit, which is another one after a merge. */
export const submitVisit =
  (entered: Visit, originalVisit: Visit) =>
  (dispatch: AppDispatch, getState: () => RootState): Promise<Visit> => {
    const nurse = selectUserProfile(getState())?.practitionerRole;
    // The original shows which acts are new or changed; the nurse is undefined when no profile is
    // loaded.
    const visit = signNewActs(VisitUtil.followDomicile(entered), originalVisit, nurse);
    const isExecuted = VisitUtil.isVisitExecuted(visit);
    MatomoTracker.trackEvent(
      AnalyticsCategories.VISIT,
      isExecuted ? AnalyticsActions.UPDATE_VISIT : AnalyticsActions.EXECUTE_VISIT,
    );
    if (isExecuted) {
      // Only handed over here, not run. Because of unwrap, a failed save rejects instead of
      // resolving with an error action.
      const save = () => dispatch(correctVisit({ visit, originalVisit })).unwrap();
      return dispatch(saveOrMergeVisit({ visit, originalVisit, action: VisitActionsOnMerge.PLAN, save }));
    }
    // The time of her press: she may answer a question much later.
    const executionDateTime = findExecutionDateTime(visit, getState());
    // Set before any question is asked, so a merge receives an executed visit too.
    const executed = { ...visit, status: VisitStatus.EXECUTED, executionDateTime };
    const save = () => dispatch(executeVisit({ visitToExecute: executed, originalVisit })).unwrap();
    return dispatch(saveOrMergeVisit({ visit: executed, originalVisit, action: VisitActionsOnMerge.EXECUTE, save }));
  };
