import { describe, expect, it } from 'vitest';
import { aNurse, id } from '#/foundation/records/fixtures';
import { defaultObservationFromSetEntry, type Observation } from '#/foundation/records/Observation';
import type { QueueObject } from '#/data/outbox/queueObject';
import { changeAccepted, removeFromQueue } from '#/data/outbox/syncActions';
import { updateObservations } from './observationActions';
import { observationReducer } from './observationSlice';

const patientId = id('patient');
const weight = { code: '1', description: 'Gewicht', unit: 'kg', order: 1 };

const observe = (changes: Partial<Observation>): Observation => {
  const { localId: _new, ...observation } = defaultObservationFromSetEntry({
    templateEntry: weight,
    patientResourceId: patientId,
    author: aNurse,
    language: 'nl',
  });
  return { ...observation, visitResourceId: id('visit'), ...changes };
};

const saved = observe({ resourceId: id('saved'), visitResourceId: id('other visit'), version: 2 });
const store = (...observations: Observation[]) => ({ patientObservations: [{ patientId, observations }] });

describe('a measurement that an earlier version of the app stored before it was sent', () => {
  const waiting = observe({});
  const queueObject: QueueObject = {
    id: 'change',
    action: 'UPDATE_OBSERVATIONS',
    request: { method: 'POST', url: `/patient/${patientId}/observation/createObservationValues`, body: [waiting] },
    originally: [],
    timestamp: '2026-03-10T08:30:00',
  };
  const answer = { ...waiting, resourceId: id('answer') };

  it.each([
    ['is replaced by the answer', changeAccepted({ queueObject, record: [answer] }), store(saved, answer)],
    ['goes when it is undone', removeFromQueue({ queueObject, record: [] }), store(saved)],
  ])('%s', (_, action, expected) => {
    expect(observationReducer(store(saved, waiting), action)).toEqual(expected);
  });
});

it('keeps a value that is newer than a late answer', () => {
  const late = updateObservations({ patientId, observations: [{ ...saved, version: 1 }] });
  expect(observationReducer(store(saved), late)).toEqual(store(saved));
});
