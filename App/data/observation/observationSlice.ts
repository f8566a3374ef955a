import { createSlice, isAnyOf } from '@reduxjs/toolkit';
import { changeField } from '#/core/store/changeField';
import type { Observation } from '#/foundation/records/Observation';
import type { PatientObservations } from '#/foundation/records/PatientObservations';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { changeAccepted, isAbout, removeFromQueue, sendingFailed } from '#/data/outbox/syncActions';
import { isChangeOf } from '#/data/outbox/changeKinds';
import type { QueueObject } from '#/data/outbox/queueObject';
import { applyChange, getRecorded } from './changedObservations';
import { deleteObservations, updateObservations } from './observationActions';
import {
  deleteObservation,
  findObservationDetail,
  findObservations,
  findObservationsByIntervention,
  findObservationsByVisit,
  findObservationsByWoundCondition,
  updateObservation,
} from './observationAsyncThunks';

/** Read it through the selectors: they add what waits in the queue. */
export interface ObservationState {
  patientObservations: PatientObservations[];
}

const initialState: ObservationState = { patientObservations: [] };

/**
 * Earlier versions also stored observations that were still queued: these go together with their change. So do those
 * that the server had deleted, and has now created again under another id.
 */
const removeQueued = (lists: PatientObservations[], change: QueueObject, answer?: Observation[]) =>
  isChangeOf('observations', change)
    ? ObservationUtil.deleteObservations(
        lists,
        getRecorded(change).filter(
          ({ resourceId }) => !resourceId || answer?.every(stored => stored.resourceId !== resourceId),
        ),
      )
    : lists;

/** Drops observations that the nurse has changed while the answer was on its way. */
function removeOutdated(lists: PatientObservations[], { patientId, observations }: PatientObservations): Observation[] {
  const stored = lists.find(list => list.patientId === patientId)?.observations ?? [];
  const versions = new Map(stored.map(({ resourceId, version }) => [resourceId, version]));
  return observations.filter(({ resourceId, version }) => (versions.get(resourceId) ?? 0) <= version);
}

const observationSlice = createSlice({
  name: 'observation',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(deleteObservations, (state, { payload }) =>
        changeField(state, 'patientObservations', lists => ObservationUtil.deleteObservations(lists, payload)),
      )
      .addCase(deleteObservation.fulfilled, (state, { payload: { observation } }) =>
        changeField(state, 'patientObservations', lists => ObservationUtil.deleteObservations(lists, [observation])),
      )
      .addCase(findObservations.fulfilled, (state, { payload }) => {
        if (payload) {
          changeField(state, 'patientObservations', lists =>
            ObservationUtil.updateMostRecentObservations(lists, payload.observations, payload.patientId),
          );
        }
      })
      .addCase(findObservationDetail.fulfilled, (state, { payload }) => {
        if (!payload) {
          return;
        }
        const { patientId, observations, observationCode, deletePrevious } = payload;
        const codes = [observationCode].flat();
        const isKept = ({ code }: Observation) => !deletePrevious || !codes.includes(code[0]?.code ?? '');
        changeField(state, 'patientObservations', lists =>
          ObservationUtil.updateObservations(
            lists.map(list =>
              list.patientId === patientId ? { ...list, observations: list.observations.filter(isKept) } : list,
            ),
            observations,
            patientId,
          ),
        );
      })
      .addCase(findObservationsByVisit.fulfilled, (state, { payload }) => {
        if (payload) {
          changeField(state, 'patientObservations', lists =>
            ObservationUtil.updateObservations(
              ObservationUtil.deleteObservations(lists, payload.deleted),
              removeOutdated(lists, payload),
              payload.patientId,
            ),
          );
        }
      })
      .addCase(changeAccepted, (state, { payload }) => {
        const { queueObject } = payload;
        const answer = isAbout('observations', payload) ? payload.record : undefined;
        changeField(state, 'patientObservations', lists =>
          applyChange(removeQueued(lists, queueObject, answer), queueObject, answer),
        );
      })
      .addMatcher(isAnyOf(removeFromQueue, sendingFailed), (state, { payload }) => {
        if (!isAbout('observations', payload)) {
          return;
        }
        const { queueObject, record } = payload;
        // `originally` is already in the store; only a copy that was read from the server is new.
        const read = record === queueObject.originally ? [] : (record ?? []);
        const patientId = read[0]?.patientResourceId;
        changeField(state, 'patientObservations', lists => {
          const rest = removeQueued(lists, queueObject);
          return patientId ? ObservationUtil.updateObservations(rest, read, patientId) : rest;
        });
      })
      .addMatcher(
        isAnyOf(
          updateObservations,
          updateObservation.fulfilled,
          findObservationsByIntervention.fulfilled,
          findObservationsByWoundCondition.fulfilled,
        ),
        (state, { payload }) => {
          if (payload) {
            changeField(state, 'patientObservations', lists =>
              ObservationUtil.updateObservations(lists, removeOutdated(lists, payload), payload.patientId),
            );
          }
        },
      ),
});

export const observationReducer = observationSlice.reducer;
