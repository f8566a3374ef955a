import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { describeFailure } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import { createObservations, createWoundObservations } from '#/data/observation/observationAsyncThunks';
import { selectAllObservations, selectObservationsByVisit } from '#/data/observation/observationSelectors';
import { keepDraft, setActiveVisitResourceId } from '#/data/workList/visitSlice';
import { findVisitById } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { updateBodyMassIndex } from './updateBodyMassIndex';
import { findUnsavedObservations, type LinkedItems } from './hasUnsavedItems';

export interface VisitSession extends LinkedItems {
  visit?: Visit;
}

/** Holds the open visit and what is entered during it. `onChange` gets each new state. */
export function createVisitSession({ dispatch, getState }: StoreApi, onChange: (session: VisitSession) => void) {
  let session: VisitSession = {};

  function change(changed: Partial<VisitSession>) {
    session = { ...session, ...changed };
    onChange(session);
  }

  function findUnsaved({ vitalSigns, woundEvaluations }: LinkedItems): LinkedItems {
    const stored = selectAllObservations(getState());
    return {
      vitalSigns: findUnsavedObservations(vitalSigns, stored),
      woundEvaluations: woundEvaluations
        ?.map(evaluation => ({
          ...evaluation,
          observations: findUnsavedObservations(evaluation.observations, stored),
        }))
        .filter(({ observations }) => observations.length > 0),
    };
  }

  function changeItems(changed: LinkedItems) {
    const draft = findUnsaved({ ...session, ...changed });
    change(draft);
    if (session.visit) {
      dispatch(keepDraft({ visitResourceId: session.visit.resourceId, draft }));
    }
  }

  function changeVitalSigns(vitalSigns: Observation[] = []) {
    const { visit } = session;
    const stored = selectObservationsByVisit(getState(), visit?.patient.resourceId, visit?.resourceId);
    const all = ObservationUtil.mergeStoredAndCurrentVisitObservations(vitalSigns, stored);
    changeItems({ vitalSigns: visit && updateBodyMassIndex(all, stored, visit, getState()) });
  }

  const findOtherWounds = ({ interventionResourceId }: WoundEvaluation) =>
    session.woundEvaluations?.filter(other => other.interventionResourceId !== interventionResourceId) ?? [];

  async function save(
    create: typeof createObservations,
    { resourceId: visitResourceId, patient }: Visit,
    observations: Observation[],
    errorKey: ErrorMessageKey,
  ) {
    // When a colleague has deleted the visit, for example, she can't try again: from the queue, a refusal is listed.
    const inBackground = !VisitUtil.canSaveAgain(selectVisit(getState(), { visitResourceId }));
    try {
      await dispatch(create({ patientId: patient.resourceId, visitResourceId, observations, inBackground })).unwrap();
    } catch (refusal) {
      showErrorResponseMessage(errorKey, refusal);
      throw refusal;
    }
  }

  async function saveVitalSigns(visit: Visit, observations: Observation[]) {
    if (observations.length === 0) {
      return;
    }
    MatomoTracker.trackEvent(AnalyticsCategories.OBSERVATIONS, AnalyticsActions.CREATE_SET);
    await save(createObservations, visit, observations, ErrorMessageKey.UPDATE_VITAL_PARAMETER);
    changeItems({ vitalSigns: findUnsavedObservations(session.vitalSigns, observations) });
  }

  async function saveWoundEvaluation(visit: Visit, evaluation: WoundEvaluation) {
    await save(createWoundObservations, visit, evaluation.observations, ErrorMessageKey.CREATE_WOUND_EVALUATION);
    changeItems({ woundEvaluations: findOtherWounds(evaluation) });
  }

  async function saveItems(visit: Visit) {
    const { vitalSigns = [], woundEvaluations = [] } = findUnsaved(session);
    try {
      await saveVitalSigns(visit, vitalSigns);
      const savings = woundEvaluations.map(evaluation => saveWoundEvaluation(visit, evaluation));
      const results = await Promise.allSettled(savings);
      const refusal = results.find(({ status }) => status === 'rejected');
      if (refusal?.status === 'rejected') {
        throw refusal.reason;
      }
    } catch (error) {
      console.error('[CreateVisitSession] Error when saving linked visit items', describeFailure(error));
      throw error;
    } finally {
      dispatch(findVisitById({ visitResourceId: visit.resourceId }));
    }
  }

  return {
    setVisit(visit?: Visit) {
      const isSame = visit !== undefined && visit.resourceId === session.visit?.resourceId;
      // What was entered before Android killed the app.
      const draft = getState().visit.drafts[visit?.resourceId ?? ''] ?? {};
      change(isSame ? { visit } : { visit, ...findUnsaved(draft) });
      dispatch(setActiveVisitResourceId(visit?.resourceId));
    },

    setVitalSignsObservations: changeVitalSigns,

    /** Must be called when the stored values change: the BMI follows a weight that a colleague has corrected. */
    recalculate() {
      if (session.vitalSigns?.length) {
        changeVitalSigns(session.vitalSigns);
      }
    },

    removeVitalSigns(observations: Observation[]) {
      const isRemoved = (entered: Observation) =>
        observations.some(observation => ObservationUtil.isSameObservation(entered, observation));
      changeVitalSigns(session.vitalSigns?.filter(entered => !isRemoved(entered)));
    },

    addWoundEvaluation(evaluation: WoundEvaluation) {
      changeItems({ woundEvaluations: [...findOtherWounds(evaluation), evaluation] });
    },

    saveLinkedItems: saveItems,
  };
}
