import type { AppDispatch, RootState } from '#/core/store/RootState';
import { createObservations, createWoundObservations } from '#/data/observation/observationAsyncThunks';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { selectVisit } from './workListSelectors';

/**
 * What was measured during a visit is saved after the visit itself. When the phone ended the app in between, it is sent
 * now: to the nurse the visit is done, and she may never open it again.
 */
export const saveLeftMeasurements = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { activeVisitResourceId, drafts } = getState().visit;
  for (const [visitResourceId, draft] of Object.entries(drafts)) {
    const { form, savedIn, vitalSigns = [], woundEvaluations = [] } = draft;
    const visit = selectVisit(getState(), { visitResourceId });
    const isSaved = savedIn && !form && visitResourceId !== activeVisitResourceId;
    // On a visit that was cancelled or planned again they have no place.
    if (isSaved && visit && VisitUtil.isVisitExecuted(visit)) {
      const patientId = visit.patient.resourceId;
      await dispatch(createObservations({ patientId, visitResourceId, observations: vitalSigns }));
      for (const { observations } of woundEvaluations) {
        await dispatch(createWoundObservations({ patientId, observations }));
      }
    }
  }
};
