import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { createObservations, createWoundObservations } from '#/data/observation/observationAsyncThunks';
import { acceptChange } from '#/data/outbox/acceptChange';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { VisitAPI } from './VisitAPI';
import { VisitMapper } from './VisitMapper';
import { selectVisit } from './workListSelectors';

/**
 * The server may have merged a visit although she has read that this failed. If the app ended before she tried again,
 * its draft belongs to a visit that she can't open any more.
 */
const acceptLostMerges = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  for (const [visitResourceId, { form, merge }] of Object.entries(getState().visit.drafts)) {
    const isOpen = () => visitResourceId === getState().visit.activeVisitResourceId;
    if (form && merge?.mergesInto && !isOpen()) {
      const finding = VisitAPI.findMerged(merge.mergesInto, merge.request.body);
      const merged = await cancelOnNurseChange(finding).catch(() => undefined);
      // She may have opened it meanwhile, and be typing.
      if (merged && !isOpen()) {
        acceptChange(merge, VisitMapper.mapApiResponseToView(merged), { dispatch, getState });
      }
    }
  }
};

/**
 * Measurements are saved after their visit. If the app was killed in between, this sends them: the nurse considers
 * the visit done, and may never open it again. They go through the queue, which tells her when the server refuses them.
 */
export const sendPendingMeasurements = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  await dispatch(acceptLostMerges());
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
