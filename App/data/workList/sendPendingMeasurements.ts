import type { AppDispatch, RootState } from '#/core/store/RootState';
import { createObservations, createWoundObservations } from '#/data/observation/observationAsyncThunks';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { selectVisit } from './workListSelectors';

/**
 * Measurements are saved after their visit. If the app was killed in between, this sends them: the nurse considers
 * the visit done, and may never open it again.
 */
export const sendPendingMeasurements = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { activeVisitResourceId, drafts } = getState().visit;
  for (const [visitResourceId, draft] of Object.entries(drafts)) {
    const { form, savedIn, vitalSigns = [], woundEvaluations = [] } = draft;
    const visit = selectVisit(getState(), { visitResourceId });
    const isSaved = savedIn && !form && visitResourceId !== activeVisitResourceId;
    // The visit may have been cancelled or planned again since.
    if (isSaved && visit && VisitUtil.isVisitExecuted(visit)) {
      const patientId = visit.patient.resourceId;
      await dispatch(createObservations({ patientId, visitResourceId, observations: vitalSigns }));
      for (const { observations } of woundEvaluations) {
        await dispatch(createWoundObservations({ patientId, observations }));
      }
    }
  }
};
