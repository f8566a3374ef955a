import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { describeFailure } from '#/core/http/transportErrors';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { createObservations, createWoundObservations } from '#/data/observation/observationAsyncThunks';
import { selectAllObservations, selectObservationsByVisit } from '#/data/observation/observationSelectors';
import { keepDraft, setActiveVisitResourceId } from '#/data/workList/visitSlice';
import { findVisitById } from '#/data/workList/workListAsyncThunks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { updateBodyMassIndex } from './updateBodyMassIndex';
import { findUnsavedObservations, type LinkedItems } from './hasUnsavedItems';

export interface VisitSession extends LinkedItems {
  visit?: Visit;
}

interface Store {
  dispatch: AppDispatch;
  getState: () => RootState;
}

/** A merge replaces the visit in which they were entered. */
const moveTo = ({ resourceId, patient }: Visit, observations: Observation[]): Observation[] =>
  observations.map(observation => ({
    ...observation,
    visitResourceId: resourceId,
    patientResourceId: patient.resourceId,
  }));

/** Holds the open visit and what is entered during it. `onChange` gets each new state. */
export function createVisitSession({ dispatch, getState }: Store, onChange: (session: VisitSession) => void) {
  let session: VisitSession = {};

  function change(changed: Partial<VisitSession>) {
    session = { ...session, ...changed };
    onChange(session);
  }

  const listStored = () =>
    selectObservationsByVisit(getState(), session.visit?.patient.resourceId, session.visit?.resourceId);

  function changeItems(changed: LinkedItems) {
    change(changed);
    const { visit, vitalSigns, woundEvaluations } = session;
    if (visit) {
      const draft = { vitalSigns: findUnsavedObservations(vitalSigns, listStored()), woundEvaluations };
      dispatch(keepDraft({ visitResourceId: visit.resourceId, draft }));
    }
  }

  function changeVitalSigns(vitalSigns: Observation[] = []) {
    const { visit } = session;
    const stored = listStored();
    const all = ObservationUtil.mergeStoredAndCurrentVisitObservations(vitalSigns, stored);
    changeItems({
      vitalSigns: visit && findUnsavedObservations(updateBodyMassIndex(all, stored, visit, getState()), stored),
    });
  }

  /** Returns what was entered before Android killed the app, without what had already been saved. */
  function restoreItems(visit?: Visit): LinkedItems {
    const { vitalSigns, woundEvaluations } = getState().visit.drafts[visit?.resourceId ?? ''] ?? {};
    const stored = selectAllObservations(getState());
    return {
      vitalSigns: vitalSigns && findUnsavedObservations(vitalSigns, stored),
      woundEvaluations: woundEvaluations?.map(evaluation => ({
        ...evaluation,
        observations: findUnsavedObservations(evaluation.observations, stored),
      })),
    };
  }

  async function saveVitalSigns(visit: Visit, vitalSigns: Observation[] = []) {
    const { resourceId, patient } = visit;
    const observations = findUnsavedObservations(vitalSigns, listStored());
    if (observations.length === 0) {
      return;
    }
    MatomoTracker.trackEvent(AnalyticsCategories.OBSERVATIONS, AnalyticsActions.CREATE_SET);
    const creation = createObservations({ patientId: patient.resourceId, visitResourceId: resourceId, observations });
    const result = await dispatch(creation);
    if (createObservations.rejected.match(result)) {
      showErrorResponseMessage(ErrorMessageKey.UPDATE_VITAL_PARAMETER, result.payload);
      throw result.payload;
    }
    changeItems({ vitalSigns: findUnsavedObservations(session.vitalSigns, observations) });
  }

  async function saveWoundEvaluation(visit: Visit, evaluation: WoundEvaluation) {
    const observations = moveTo(visit, evaluation.observations);
    const result = await dispatch(createWoundObservations({ patientId: visit.patient.resourceId, observations }));
    if (createWoundObservations.rejected.match(result)) {
      showErrorResponseMessage(ErrorMessageKey.CREATE_WOUND_EVALUATION, result.payload);
      throw result.payload;
    }
    changeItems({ woundEvaluations: session.woundEvaluations?.filter(other => other !== evaluation) });
  }

  async function saveItems(visit: Visit) {
    const { vitalSigns, woundEvaluations = [] } = session;
    try {
      await saveVitalSigns(visit, vitalSigns);
      const evaluations = woundEvaluations.filter(({ observations }) => observations.length > 0);
      const results = await Promise.allSettled(evaluations.map(evaluation => saveWoundEvaluation(visit, evaluation)));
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
      change(isSame ? { visit } : { visit, ...restoreItems(visit) });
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
      const others = session.woundEvaluations?.filter(
        ({ interventionResourceId }) => interventionResourceId !== evaluation.interventionResourceId,
      );
      changeItems({ woundEvaluations: [...(others ?? []), evaluation] });
    },

    saveLinkedItems: saveItems,
  };
}
