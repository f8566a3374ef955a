import type { AppDispatch, RootState } from '#/core/store/RootState';
import { createObservations, createWoundObservations } from '#/data/observation/observationAsyncThunks';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { selectVisit } from './workListSelectors';

/**
 * Measurements are saved after their visit. If the app was killed in between, this sends them: the nurse considers
 * the visit done, and may never open it again. They go through the queue, which tells her when the server refuses them.
 */
export const sendPendingMeasurements = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { activeVisitResourceId, drafts } = getState().visit;
  // All at once: another nurse's sign-in must not find some of them still waiting for others.
  const sendings = Object.entries(drafts).flatMap(([enteredIn, draft]) => {
    const { form, savedIn, savedAs: visitResourceId = enteredIn, vitalSigns = [], woundEvaluations = [] } = draft;
    const visit = selectVisit(getState(), { visitResourceId });
    const isSaved = savedIn && !form && enteredIn !== activeVisitResourceId;
    const { sending } = getState().sync;
    const isSending = sending.some(({ queueObject }) => queueObject.visitResourceId === visitResourceId);
    // The visit may have been cancelled or planned again since.
    if (!isSaved || isSending || !visit || !VisitUtil.isVisitExecuted(visit)) {
      return [];
    }
    const common = { patientId: visit.patient.resourceId, visitResourceId, inBackground: true };
    return [
      dispatch(createObservations({ ...common, observations: vitalSigns })),
      ...woundEvaluations.map(({ observations }) => dispatch(createWoundObservations({ ...common, observations }))),
    ];
  });
  await Promise.all<unknown>(sendings);
};
