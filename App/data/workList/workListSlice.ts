import { createSlice } from '@reduxjs/toolkit';
import equal from 'fast-deep-equal/es6';
import { changeField, storeAnswer } from '#/core/store/changeField';
import type { DayPart } from '#/foundation/records/DayPart';
import type { Tour } from '#/foundation/records/Tour';
import type { Visit } from '#/foundation/records/Visit';
import type { WorkList } from '#/foundation/records/WorkList';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { MapUtil } from '#/foundation/util/MapUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { updateWoundCondition } from '#/data/condition/woundConditionAsyncThunks';
import { updateInterventionRequest } from '#/data/intervention/interventionRequestAsyncThunks';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { addToQueue, changesRecord, removeFromQueue } from '#/data/outbox/syncActions';
import { deleteVisits, setSelectedDate, updateVisit, updateVisits } from './workListActions';
import { findVisitById, loadDayParts, loadTours, loadVisits, mergeVisit } from './workListAsyncThunks';

export interface WorkListState {
  /** "yyyy-MM-dd" */
  selectedDate: string;
  dayParts: DayPart[];
  tours: Tour[];
  workList: WorkList;
}

const initialState = (): WorkListState => ({
  selectedDate: DateFormatter.formatToInternationalDate(),
  dayParts: [],
  tours: [],
  workList: { list: [] },
});

/** A visit is stored under one date only: removes those that have moved from their old date. */
function removeFromOtherDays(workList: WorkList, visits: Visit[]): WorkList {
  const dates = new Map(visits.map(({ resourceId, date }) => [resourceId, date]));
  const moved = workList.list.flatMap(day =>
    day.visits.filter(({ resourceId }) => (dates.get(resourceId) ?? day.date) !== day.date),
  );
  return moved.length > 0 ? WorkListUtil.delete(workList, moved) : workList;
}

const storeVisits = (workList: WorkList, visits: Visit[]): WorkList =>
  [...MapUtil.groupBy(visits, ({ date }) => date)].reduce(
    (stored, [date, group]) => WorkListUtil.update(stored, date, group),
    removeFromOtherDays(workList, visits),
  );

/**
 * Ignores visits that aren't stored: a day that was never loaded would otherwise seem to have a single visit. An
 * unchanged visit stays the same object, so that its screen doesn't render again.
 */
const updateStoredVisit = (workList: WorkList, visit: Visit): WorkList => {
  const stored = WorkListUtil.getVisitById(workList, visit.resourceId);
  return stored && !equal(stored, visit) ? storeVisits(workList, [visit]) : workList;
};

const workListSlice = createSlice({
  name: 'workList',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(setSelectedDate, (state, { payload }) => {
        state.selectedDate = payload;
      })
      .addCase(updateVisit, (state, { payload }) =>
        changeField(state, 'workList', workList => updateStoredVisit(workList, payload)),
      )
      .addCase(updateVisits, (state, { payload }) =>
        changeField(state, 'workList', workList => storeVisits(workList, payload)),
      )
      .addCase(deleteVisits, (state, { payload }) =>
        changeField(state, 'workList', workList => WorkListUtil.delete(workList, payload)),
      )
      .addCase(loadTours.fulfilled, (state, { payload }) => {
        if (payload) {
          storeAnswer(state, 'tours', payload);
        }
      })
      .addCase(loadDayParts.fulfilled, (state, { payload }) => {
        if (payload) {
          storeAnswer(state, 'dayParts', payload);
        }
      })
      .addCase(loadVisits.fulfilled, (state, { payload }) => {
        if (payload) {
          const { date, visits } = payload;
          changeField(state, 'workList', workList =>
            WorkListUtil.set(removeFromOtherDays(workList, visits), date, visits),
          );
        }
      })
      .addCase(findVisitById.fulfilled, (state, { payload: visit }) => {
        if (visit) {
          changeField(state, 'workList', workList => updateStoredVisit(workList, visit));
        }
      })
      .addCase(mergeVisit.fulfilled, (state, { payload: merged }) =>
        changeField(state, 'workList', workList => storeVisits(workList, [merged])),
      )
      .addCase(updateInterventionRequest.fulfilled, (state, { payload: request }) => {
        if (request) {
          changeField(state, 'workList', workList => VisitUtil.updateInterventionRequestOnAllVisits(workList, request));
        }
      })
      .addCase(updateWoundCondition.fulfilled, (state, { payload: wound }) =>
        changeField(state, 'workList', workList =>
          VisitUtil.updateWoundConditionOnAllVisits(workList, wound.carePlanResourceId ?? '', wound),
        ),
      )
      .addMatcher(changesRecord('visit'), (state, action) => {
        const { queueObject, record: visit } = action.payload;
        changeField(state, 'workList', before => {
          const { resourceId = '' } = queueObject;
          // After a merge, the server's answer is the other visit.
          const workList = visit?.resourceId === resourceId ? before : WorkListUtil.delete(before, [{ resourceId }]);
          if (!visit) {
            return workList;
          }
          // Stored even if its day was never loaded, so that the nurse finds her change offline.
          const isOwn = addToQueue.match(action) || removeFromQueue.match(action);
          return isOwn || queueObject.action === QueueObjectAction.CREATE_VISIT
            ? storeVisits(workList, [visit])
            : updateStoredVisit(workList, visit);
        });
      })
      .addMatcher(changesRecord('patient'), (state, { payload: { record: patient } }) => {
        if (patient) {
          changeField(state, 'workList', workList => VisitUtil.updatePatientInformationOnAllVisits(workList, patient));
        }
      })
      .addMatcher(changesRecord('woundCondition'), (state, { payload: { queueObject, record: woundCondition } }) => {
        // The visits keep their versions, so that no sync would load them again. Those that have the wound already become
        // new objects too: otherwise a list that was read before the server had the wound would replace them.
        changeField(state, 'workList', workList =>
          woundCondition
            ? VisitUtil.updateWoundConditionOnAllVisits(
                workList,
                woundCondition.carePlanResourceId ?? '',
                woundCondition,
              )
            : VisitUtil.removeWoundConditionFromAllVisits(workList, queueObject.resourceId),
        );
      }),
});

export const workListReducer = workListSlice.reducer;
