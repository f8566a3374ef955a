import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { ifFound } from '#/core/http/ifFound';
import { describeFailure, isNotFoundError } from '#/core/http/transportErrors';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { addUnsentFiles } from '#/data/workList/addUnsentFiles';
import { completeMerge, replaceActs, withoutPlannedCare } from '#/data/workList/completeMerge';
import { withoutLocalFiles } from '#/data/workList/prepareVisit';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { forgetVisitSummaries } from '#/data/workList/visitService';
import { mergeVisit, saveVisit } from '#/data/workList/workListAsyncThunks';
import { selectDayParts, selectTours, selectVisitsOfDay } from '#/data/workList/workListSelectors';
import { isAppInForeground } from '#/device/appState';
import { untilIdle } from '#/device/userActivity';
import type { VisitActionsOnMerge } from '#/foundation/codes/VisitActionsOnMerge';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import type { Visit } from '#/foundation/records/Visit';
import { DateUtil } from '#/foundation/util/DateUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { i18n } from '#/localisation/i18n';

/** People press again while they wait. That press must not answer the question. */
const PAUSE_BEFORE_QUESTION_MS = 1000;

export interface VisitSave {
  /** The visit as it will be saved: this determines which visits it can be merged with. */
  visit: Visit;
  /** The visit on which her form was based when she pressed: the stored one may be newer by now. Absent for a new one. */
  originalVisit?: Visit;
  action: VisitActionsOnMerge;
  /** Saves the visit by itself, when it isn't merged. */
  save: () => Promise<Visit>;
  /** For a colleague's visit: merges without touching the nurse's own worklist. */
  isDirect?: boolean;
}

/** Asks the server. Without its answer, returns the visit for which the nurse has confirmed a merge before, if any. */
async function findVisitToMergeWith(visit: Visit, state: RootState): Promise<Visit | undefined> {
  const former = selectVisitsOfDay(state, visit.date).find(other => VisitAPI.findNewVisitSent(other, visit));
  if (!selectCanPerformOnline(state)) {
    return former;
  }
  try {
    return (await VisitAPI.validateMerge(withoutLocalFiles(visit))).visitEligibleForMerge;
  } catch (error) {
    if (isCancelled(error)) {
      // The nurse has signed out: the visit must not be saved in the next nurse's name.
      throw error;
    }
    // Merging is optional: without an answer, the visit is saved by itself.
    console.warn('[SaveOrMergeVisit] Could not ask for a visit to merge with', describeFailure(error));
    return former;
  }
}

function describeMerge(other: Visit, state: RootState): string {
  if (VisitUtil.isVisitExecuted(other)) {
    const executionTime = other.executionDateTime && DateUtil.getTimeFromDateTimeString(other.executionDateTime);
    return i18n.t('visitForm.merge.EXECUTE', { executionTime: executionTime ?? other.time ?? '' });
  }
  const dayPart = WorkListUtil.findDayPart(selectDayParts(state), selectTours(state), other);
  // With its hour: a part of the day can have several visits.
  const daypart = [dayPart?.description, other.time].filter(Boolean).join(', ');
  return i18n.t('visitForm.merge.PLAN', { daypart });
}

const ask = (question: string): Promise<boolean> =>
  new Promise(resolve =>
    showAlertWithButtons('', question, [
      { text: i18n.t('no'), onPress: () => resolve(false) },
      { text: i18n.t('yes'), onPress: () => resolve(true) },
    ]),
  );

/** Every form saves its visit with this, as it may have to be merged into another visit of the patient. */
export const saveOrMergeVisit =
  (request: VisitSave) =>
  async (dispatch: AppDispatch, getState: () => RootState): Promise<Visit> => {
    const { originalVisit, action, save, isDirect = false } = request;
    const other = await findVisitToMergeWith(request.visit, getState());
    if (!other) {
      return save();
    }
    const sent = VisitAPI.findNewVisitSent(other, request.visit);
    const isNew = !request.visit.resourceId;
    const visit = isNew ? withoutPlannedCare(request.visit, other, sent) : request.visit;
    if (sent) {
      // A merge was requested before, but its answer was lost. The acts are now saved as a change of the other visit,
      // which can be queued offline and adds no act twice if the merge did succeed.
      const complete = addUnsentFiles(other, getState());
      return dispatch(saveVisit({ ...complete, interventions: replaceActs(other, sent, visit) })).unwrap();
    }
    await cancelOnNurseChange(untilIdle(PAUSE_BEFORE_QUESTION_MS));
    // By now, the phone may be in her pocket, where Android may end the app before she answers.
    const canAsk = isAppInForeground() && selectCanPerformOnline(getState());
    if (!canAsk || !(await cancelOnNurseChange(ask(describeMerge(other, getState()))))) {
      return save();
    }
    if (isNew && visit.interventions.length === 0) {
      // All is planned there. If somebody has changed that visit while she was being asked, it is compared anew.
      const newest = await ifFound(VisitAPI.findById(other.resourceId));
      dispatch(forgetVisitSummaries());
      return newest?.version === other.version ? newest : dispatch(saveOrMergeVisit(request));
    }

    MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, AnalyticsActions.MERGE_VISIT);
    if (!isDirect) {
      return dispatch(mergeVisit({ visitToMerge: visit, originalVisit, action, visitEligibleForMerge: other }))
        .unwrap()
        .catch((error: unknown) => {
          if (isNotFoundError(error)) {
            // Somebody else has deleted one of the two visits.
            return save();
          }
          throw error;
        });
    }
    const visitToBeMerged = withoutLocalFiles(visit);
    const outcome = await VisitAPI.merge({
      visitToBeMerged,
      visitActionOnMerge: action,
      mergeableVisitResourceId: other.resourceId,
    });
    return completeMerge(outcome, visitToBeMerged, VisitAPI.update);
  };
