import { doSlicedCall } from '#/core/http/APIService';
import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { ifFound } from '#/core/http/ifFound';
import { describeFailure, isConflictError } from '#/core/http/transportErrors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { createOperation } from '#/core/store/createOperation';
import { createRead } from '#/core/store/createRead';
import type { OperationApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { isStored } from '#/core/store/whenStored';
import { selectCanAskServer, selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { randomUUID } from '#/device/uuid';
import { VisitActionsOnMerge } from '#/foundation/codes/VisitActionsOnMerge';
import { EXECUTED_STATUS_LIST, VisitStatus } from '#/foundation/codes/VisitStatus';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import type { Observation } from '#/foundation/records/Observation';
import type { Visit, VisitCreateRequest } from '#/foundation/records/Visit';
import { isSame } from '#/foundation/util/keepChanges';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { createObservations } from '#/data/observation/observationAsyncThunks';
import { selectAllObservations } from '#/data/observation/observationSelectors';
import { acceptChange } from '#/data/outbox/acceptChange';
import { carryOutChange, createQueueObject, storeFiles, type Change } from '#/data/outbox/carryOutChange';
import { findUnsent, keepLocalChanges } from '#/data/outbox/keepLocalChanges';
import { QueueObjectAction, type QueueObject } from '#/data/outbox/queueObject';
import { sendingFailed, sendingStarted } from '#/data/outbox/syncActions';
import { addUnsentFiles } from './addUnsentFiles';
import { completeMerge } from './completeMerge';
import { DayPartAPI } from './DayPartAPI';
import {
  prepareCancellation,
  prepareExecution,
  resetToInitialValues,
  updateDocuments,
  withoutLocalFiles,
  type VisitCancellation,
} from './prepareVisit';
import { TourAPI } from './TourAPI';
import { VisitAPI } from './VisitAPI';
import { selectRefusedInput } from './visitSelectors';
import { forgetVisitSummaries } from './visitService';
import { deleteVisits, updateVisit } from './workListActions';
import { selectAllVisits, selectVisit } from './workListSelectors';

type VisitChange = Exclude<Extract<QueueObjectAction, `${string}_VISIT`>, 'DELETE_VISIT'>;

export const loadTours = createRead('workList/loadTours', selectCanAskServer, () => TourAPI.findAll());
export const loadDayParts = createRead('workList/loadDayParts', selectCanAskServer, () => DayPartAPI.findAll());

interface DayQuery {
  executorId: string;
  /** "yyyy-MM-dd" */
  date: string;
}

export const loadVisits = createRead(
  'workList/loadVisits',
  selectCanAskServer,
  async ({ executorId, date }: DayQuery, getState) => {
    const before = selectAllVisits(getState());
    const wasUnsent = findUnsent(getState());
    const find = (statuses: VisitStatus[]) => doSlicedCall(page => VisitAPI.findAll(date, executorId, page, statuses));
    const received = await Promise.all([
      find([VisitStatus.PLANNED]),
      find([VisitStatus.CANCELLED]),
      find(EXECUTED_STATUS_LIST),
    ]);
    const state = getState();
    const isUnsent = findUnsent(state);
    // A visit that was executed between two of these requests is in both answers.
    const visits = [...new Map(received.flat().map(visit => [visit.resourceId, visit])).values()];
    return {
      date,
      // The server still lists a visit here that the nurse has moved to another day, if that change is still queued.
      visits: keepLocalChanges(visits, selectAllVisits(state), state, before, wasUnsent).filter(
        visit => visit.date === date,
      ),
      // Not those of the stored visits, which may still have a change that the nurse undoes.
      patients: visits.map(({ patient }) => patient).filter(patient => !isUnsent(patient)),
    };
  },
);

interface FindVisitQuery {
  visitResourceId: string;
  abortSignal?: AbortSignal;
}

export const findVisitById = createRead(
  'workList/findVisitById',
  selectCanAskServer,
  async ({ visitResourceId, abortSignal }: FindVisitQuery, getState) => {
    const before = selectAllVisits(getState());
    const visit = await VisitAPI.findById(visitResourceId, abortSignal);
    const state = getState();
    const stored = selectVisit(state, { visitResourceId });
    return keepLocalChanges([visit], stored ? [stored] : [], state, before)[0];
  },
);

/**
 * Undoing the change restores this copy, and a refused change is listed with what differs from it. When a colleague has
 * deleted the visit while it was open, only its draft still has one. Without any, it is unknown which documents she has
 * changed.
 */
const findStored = (state: RootState, visit: Visit): Visit =>
  selectVisit(state, { visitResourceId: visit.resourceId }) ??
  state.visit.drafts[visit.resourceId]?.form?.record ?? { ...visit, documents: undefined };

/** Returns the id of the refused change whose input the form of this visit holds. */
const findReplaced = ({ visit }: RootState, { resourceId }: Visit): string | undefined =>
  visit.drafts[resourceId]?.replaces;

/** Returns the changed visit, whether the server has accepted the change or it is queued. */
async function changeVisit(
  change: Omit<Change<VisitChange>, 'resourceId'> & { record: Visit },
  api: OperationApi,
): Promise<Visit> {
  const { resourceId } = change.record;
  const { record = change.record, isQueued } = await carryOutChange({ ...change, resourceId }, api);
  if (isQueued) {
    return record;
  }
  api.dispatch(forgetVisitSummaries());
  // The visit may not be in the store, if the nurse saved it after it had left her worklist.
  return addUnsentFiles(record, api.getState());
}

export const createVisit = createOperation(
  'workList/createVisit',
  '[WorkListAsyncThunks] Exception creating visit',
  (request: VisitCreateRequest | Visit, api) => {
    // The id is created here, so that repeating the request after a lost answer doesn't create a second visit.
    const resourceId = 'resourceId' in request && isNotBlank(request.resourceId) ? request.resourceId : randomUUID();
    const visit: Visit = { ...request, resourceId, version: 1 };
    return changeVisit(
      {
        action: QueueObjectAction.CREATE_VISIT,
        request: VisitAPI.createOffline(withoutLocalFiles(visit)),
        record: visit,
        documents: visit.documents,
      },
      api,
    );
  },
);

const save = (
  visit: Visit,
  api: OperationApi,
  replaces: string | undefined = findReplaced(api.getState(), visit),
  originally = findStored(api.getState(), visit),
): Promise<Visit> =>
  changeVisit(
    {
      action: QueueObjectAction.UPDATE_VISIT,
      request: VisitAPI.updateOffline(withoutLocalFiles(visit)),
      record: { ...visit, version: visit.version + 1 },
      originally,
      documents: visit.documents,
      replaces,
    },
    api,
  );

export const saveVisit = createOperation(
  'workList/saveVisit',
  '[WorkListAsyncThunks] Exception saving visit',
  (visit: Visit, api) => save(visit, api),
);

interface VisitCorrection {
  visit: Visit;
  /** The visit on which her form was based when she pressed: the stored one may be newer by now. */
  originalVisit: Visit;
}

export const correctVisit = createOperation(
  'workList/correctVisit',
  '[WorkListAsyncThunks] Exception correcting visit',
  ({ visit, originalVisit }: VisitCorrection, api) => {
    const replaces = findReplaced(api.getState(), visit);
    // She may only have measured something. Online, the answer tells her when a colleague has deleted the visit; from the
    // queue, it could only overwrite what he has changed meanwhile. Refused input stays listed until it is saved again.
    return !selectCanPerformOnline(api.getState()) && !replaces && isSame(visit, originalVisit)
      ? Promise.resolve(visit)
      : save(visit, api, replaces, originalVisit);
  },
);

interface VisitExecution {
  visitToExecute: Visit;
  originalVisit: Visit;
}

export const executeVisit = createOperation(
  'workList/executeVisit',
  '[WorkListAsyncThunks] Exception executing visit',
  ({ visitToExecute, originalVisit }: VisitExecution, api) => {
    const executed = prepareExecution(visitToExecute, api.getState());
    return changeVisit(
      {
        action: QueueObjectAction.EXECUTE_VISIT,
        request: VisitAPI.executeOffline(withoutLocalFiles(executed)),
        record: { ...executed, version: executed.version + 1 },
        originally: originalVisit,
        documents: executed.documents,
        replaces: findReplaced(api.getState(), executed),
        // She tries again after a merge without an answer, perhaps offline: the server may have merged the visit.
        mergesInto: api.getState().visit.drafts[executed.resourceId]?.merge?.mergesInto,
      },
      api,
    );
  },
);

export const cancelVisit = createOperation(
  'workList/cancelVisit',
  '[WorkListAsyncThunks] Exception cancelling visit',
  ({ visit, reason }: VisitCancellation, api) => {
    const prepared = prepareCancellation(visit, reason, api.getState());
    if (VisitUtil.isVisitCancelled(visit)) {
      return save(prepared, api);
    }
    return changeVisit(
      {
        action: QueueObjectAction.CANCEL_VISIT,
        request: VisitAPI.cancelOffline(prepared),
        record: {
          ...prepared,
          status: VisitStatus.CANCELLED,
          statusReasonCodeText: typeof reason === 'string' ? reason : reason[0]?.display,
          version: visit.version + 1,
        },
        originally: findStored(api.getState(), visit),
        documents: [],
        errorMessage: ErrorMessageKey.CANCEL_VISIT,
      },
      api,
    );
  },
);

/**
 * Returns what she has measured in a visit that somebody had cancelled before she executed it. The server deletes that
 * when the visit is planned again: it must be saved once more.
 */
const findMeasured = (state: RootState, visit: Visit): Observation[] =>
  VisitUtil.isVisitCancelled(visit) && selectRefusedInput(state, visit.resourceId)
    ? selectAllObservations(state).filter(({ visitResourceId }) => visitResourceId === visit.resourceId)
    : [];

export const resetVisit = createOperation(
  'workList/resetVisit',
  '[WorkListAsyncThunks] Exception resetting visit',
  async (visit: Visit, api) => {
    const { resourceId: visitResourceId, patient } = visit;
    const observations = findMeasured(api.getState(), visit);
    const planned = await changeVisit(
      {
        action: QueueObjectAction.RESET_VISIT,
        request: VisitAPI.resetOffline(visit),
        record: { ...resetToInitialValues(visit), version: visit.version + 1 },
        originally: findStored(api.getState(), visit),
        documents: [],
        errorMessage: ErrorMessageKey.RESET_VISIT,
      },
      api,
    );
    const recording = { patientId: patient.resourceId, visitResourceId, observations };
    if (createObservations.rejected.match(await api.dispatch(createObservations(recording)))) {
      // From the queue, a refusal is listed.
      await api.dispatch(createObservations({ ...recording, inBackground: true }));
    }
    return planned;
  },
);

export const deleteVisit = createOperation<ActionResponse, Visit>(
  'workList/deleteVisit',
  '[WorkListAsyncThunks] Exception deleting visit',
  async (visit, api) => {
    const { isQueued } = await carryOutChange(
      {
        action: QueueObjectAction.DELETE_VISIT,
        resourceId: visit.resourceId,
        request: VisitAPI.deleteOffline(visit),
        originally: visit,
      },
      api,
    );
    if (!isQueued) {
      api.dispatch(forgetVisitSummaries());
    }
    return { success: true, errors: [] };
  },
);

interface VisitMerge {
  /** The visit with the nurse's edits, which may be a new one. */
  visitToMerge: Visit;
  /** The visit on which her form was based when she pressed. Absent for a new one. */
  originalVisit?: Visit;
  action: VisitActionsOnMerge;
  visitEligibleForMerge: Visit;
}

/** Only works online: the server alone knows the content of both visits. */
export const mergeVisit = createAppAsyncThunk<Visit, VisitMerge>(
  'workList/mergeVisit',
  async ({ visitToMerge, originalVisit, action, visitEligibleForMerge }, api) => {
    const { getState, dispatch, rejectWithValue, extra } = api;
    const { resourceId } = visitToMerge;
    let change: QueueObject<'visit'> | undefined;
    try {
      const isExecuted = action === VisitActionsOnMerge.EXECUTE;
      const edited = isExecuted ? prepareExecution(visitToMerge, getState()) : visitToMerge;
      const replaces = findReplaced(getState(), visitToMerge);
      const hasDocuments = originalVisit && originalVisit.documents?.length !== 0;
      const newest = hasDocuments && (await ifFound(VisitAPI.findById(originalVisit.resourceId)));
      const updated = newest
        ? updateDocuments(addUnsentFiles(newest, getState()), edited.documents, originalVisit.documents)
        : edited;
      const visitToBeMerged = withoutLocalFiles({ ...edited, documents: updated.documents });
      change = await cancelOnNurseChange(
        createQueueObject(
          {
            action: isExecuted ? QueueObjectAction.EXECUTE_VISIT : QueueObjectAction.UPDATE_VISIT,
            resourceId,
            request: isExecuted ? VisitAPI.executeOffline(visitToBeMerged) : VisitAPI.updateOffline(visitToBeMerged),
            originally: originalVisit,
            documents: updated.documents ?? [],
            replaces,
            mergesInto: visitEligibleForMerge.resourceId,
          },
          api,
        ),
      );
      const { documents = [] } = change;
      if (resourceId) {
        // If the app ends before the answer, a restart sends the visit by itself, unless the server has merged it.
        dispatch(
          sendingStarted({ queueObject: change, record: { ...edited, documents, version: edited.version + 1 } }),
        );
        await cancelOnNurseChange(isStored(extra));
      }
      const request = {
        visitToBeMerged,
        visitActionOnMerge: action,
        mergeableVisitResourceId: visitEligibleForMerge.resourceId,
      };
      const outcome = await VisitAPI.merge(request);
      const { merged } = outcome;
      const saved = await completeMerge(outcome, { ...edited, documents }, correction => {
        dispatch(updateVisit(merged));
        return save(addUnsentFiles(correction, getState()), api, replaces);
      });
      // A correction has named the files to upload.
      acceptChange(saved === merged ? change : { ...change, documents: undefined }, saved, api);
      // Whichever of the two the server has kept.
      dispatch(
        deleteVisits([visitToMerge, visitEligibleForMerge].filter(each => each.resourceId !== merged.resourceId)),
      );
      // Persists the photos still to be uploaded, and the removal of the visit that was merged into the other one.
      await storeFiles(merged, false, api);
      dispatch(forgetVisitSummaries());
      return addUnsentFiles(saved, getState());
    } catch (error) {
      console.error('[WorkListAsyncThunks] Exception merging visits', describeFailure(error));
      if (change && !isCancelled(error)) {
        dispatch(sendingFailed({ queueObject: change, keepsLocalCopy: true }));
      }
      if (isConflictError(error)) {
        // The nurse can then merge her changes with the next press.
        void dispatch(findVisitById({ visitResourceId: visitToMerge.resourceId }));
      }
      return rejectWithValue(error);
    }
  },
);
