import { beforeEach, expect, it } from 'vitest';

import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { setupPhone } from '#/test/support/setupPhone';
import { findObservationDetail } from '#/data/observation/observationAsyncThunks';
import { selectObservationsByVisit, selectObservationsDetail } from '#/data/observation/observationSelectors';
import { WEIGHT_CODE } from '#/foundation/codes/observationCodes';
import { createHistoryReader, type HistoryReading } from './createHistoryReader';

const patientId = namedPatients(new Clock()).GOOSSENS.resourceId;
const { server, phone } = setupPhone();
let reading: HistoryReading;
let fetch: ReturnType<typeof createHistoryReader>;

beforeEach(() => {
  const load = (page: number) =>
    phone.dispatch(findObservationDetail({ patientId, observationCode: WEIGHT_CODE, page })).unwrap();
  fetch = createHistoryReader(load, next => {
    reading = next;
  });
});

const count = () => selectObservationsDetail(phone.state, WEIGHT_CODE, patientId).length;

it('starts again from the first page only when the page on its way has arrived, so that none is missing', async () => {
  await fetch();
  const size = count();
  await server.disturb({ path: 'observationSetCodes.*page=2', delay: 200 });
  const next = fetch();
  await Promise.all([next, fetch(true), fetch()]);
  expect([count(), reading]).toEqual([size, { page: 2, loading: false, hasFailed: false, isAnswered: true }]);
  await fetch();
  expect(count()).toBe(2 * size);
});

it("keeps the list of a visit's values the same object when they are loaded again", async () => {
  await fetch();
  const visit = selectObservationsDetail(phone.state, WEIGHT_CODE, patientId).find(
    ({ visitResourceId }) => visitResourceId,
  );
  const read = () => selectObservationsByVisit(phone.state, patientId, visit?.visitResourceId);
  const before = read();
  expect(before).not.toEqual([]);
  await fetch(true);
  await fetch();
  expect(read()).toBe(before);
});

it('goes on where it was after a fetch without an answer', async () => {
  phone.goOffline();
  await fetch();
  expect(reading).toEqual({ page: 1, loading: false, hasFailed: true, isAnswered: false });
  await phone.goOnline();
  await fetch();
  const size = count();
  await server.disturb({ path: 'observationSetCodes', status: 500 });
  await fetch();
  expect(reading).toMatchObject({ page: 2, hasFailed: true, isAnswered: true });
  await fetch();
  expect(count()).toBe(2 * size);
  // What she has just saved may be missing now.
  await server.disturb({ path: 'observationSetCodes', status: 500 });
  await fetch(true);
  expect(reading).toMatchObject({ page: 1, hasFailed: true, isAnswered: false });
});
