import { afterEach, expect, it, vi } from 'vitest';
import type { RootState } from '#/core/store/RootState';
import { ClinicalStatus } from '#/foundation/codes/ClinicalStatus';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { anIntervention, aVisit } from '#/foundation/records/fixtures';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import type { QueueObject } from '#/data/outbox/queueObject';
import { addToQueue, removeFromQueue } from '#/data/outbox/syncActions';
import { updateVisits } from './workListActions';
import { findVisitById } from './workListAsyncThunks';
import { selectAllVisits, selectVisit, selectVisitsOfToday } from './workListSelectors';
import { workListReducer } from './workListSlice';

const stateOf = (workList: ReturnType<typeof workListReducer>) => ({ workList }) as RootState;
afterEach(() => {
  vi.useRealTimers();
});

it('a visit that moves to another day is stored on that day only', () => {
  const before = workListReducer(
    undefined,
    updateVisits([aVisit({ resourceId: 'a' }), aVisit({ resourceId: 'b', date: '2026-03-11' })]),
  );
  const after = stateOf(workListReducer(before, updateVisits([aVisit({ resourceId: 'a', date: '2026-03-11' })])));
  expect(selectAllVisits(after).map(({ resourceId, date }) => `${resourceId} ${date}`)).toEqual([
    'b 2026-03-11',
    'a 2026-03-11',
  ]);
  expect(selectVisit(after, { visitResourceId: 'a', date: '2026-03-10' })).toBeUndefined();
  expect(selectVisit(after, { visitResourceId: 'b' })).toBe(before.workList.list[1]?.visits[0]);
});

it('a visit that is loaded again unchanged stays the same object, so that its screen does not render', () => {
  const before = workListReducer(undefined, updateVisits([aVisit({ resourceId: 'a' })]));
  const readAgain = (visit: Visit) =>
    workListReducer(before, findVisitById.fulfilled(visit, 'request', { visitResourceId: 'a' }));
  expect(readAgain(aVisit({ resourceId: 'a' }))).toBe(before);
  expect(selectAllVisits(stateOf(readAgain(aVisit({ resourceId: 'a', note: 'Sleutel' }))))).toMatchObject([
    { note: 'Sleutel' },
  ]);
});

it('shows the visits of the new day after midnight', () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 10, 23, 59) });
  const state = stateOf(
    workListReducer(
      undefined,
      updateVisits([aVisit({ resourceId: 'a' }), aVisit({ resourceId: 'b', date: '2026-03-11' })]),
    ),
  );
  expect(selectVisitsOfToday(state)).toMatchObject([{ resourceId: 'a' }]);
  vi.setSystemTime(new Date(2026, 2, 11, 0, 1));
  expect(selectVisitsOfToday(state)).toMatchObject([{ resourceId: 'b' }]);
});

it('links a new wound to the planned acts of its care plan that have none, until the server refuses it', () => {
  const care = { carePlanResourceId: 'plan' };
  const interventions = [
    anIntervention(care),
    anIntervention({ ...care, woundConditionResourceId: 'heel', woundConditionDescription: 'Hiel' }),
    anIntervention({ carePlanResourceId: 'other plan' }),
  ];
  const executed = aVisit({
    resourceId: 'executed',
    status: VisitStatus.EXECUTED,
    interventions: [anIntervention(care)],
  });
  const before = workListReducer(undefined, updateVisits([aVisit({ interventions }), executed]));
  const queueObject = { action: 'CREATE_WOUND_CONDITION', resourceId: 'ankle' } as QueueObject;
  const record: WoundCondition = {
    ...care,
    resourceId: 'ankle',
    patientResourceId: 'patient',
    clinicalStatus: ClinicalStatus.ACTIVE,
    identification: { codeText: 'Ulcus' },
  };
  const woundsOf = (state: typeof before) =>
    selectAllVisits(stateOf(state))[0]?.interventions.map(({ woundConditionDescription }) => woundConditionDescription);

  const linked = workListReducer(before, addToQueue({ queueObject, record }));
  expect(woundsOf(linked)).toEqual(['Ulcus', 'Hiel', undefined]);
  expect(selectVisit(stateOf(linked), { visitResourceId: 'executed' })).toEqual(executed);
  expect(woundsOf(workListReducer(linked, removeFromQueue({ queueObject })))).toEqual([undefined, 'Hiel', undefined]);
});
