/*
 * Runs the thunks, slice and selectors against the test server. The first test saves records while
 * a read is under way; the second checks when a read may remove stored records. The phone is
 * shared, so what is stored has to be cleared between tests.
 */
import { beforeEach, expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { setupPhone } from '#/test/support/setupPhone';
import {
  getActivePrescriptions,
  getProposedPrescriptions,
  updateInterventionRequest,
} from './interventionRequestAsyncThunks';
import { deleteInterventionRequests, updateOrAddInterventionRequests } from './interventionRequestActions';
import {
  selectInterventionRequestsForPatient,
  selectProposedInterventionRequestsForPatient,
} from './interventionRequestSelectors';

const { CLAES, GOOSSENS, OTHER_JEANNE_WILLEMS } = namedPatients(new Clock());

const { server, phone } = setupPhone();

beforeEach(() => {
  // Empties only the active list; proposals stay.
  phone.dispatch(deleteInterventionRequests(phone.state.interventionRequest.interventionRequests));
});

const active = ({ resourceId }: typeof CLAES) => selectInterventionRequestsForPatient(phone.state, resourceId);
const proposed = ({ resourceId }: typeof CLAES) =>
  selectProposedInterventionRequestsForPatient(phone.state, resourceId);

it('loads all active prescriptions of a patient, and keeps those of others and what was saved meanwhile', async () => {
  await phone.dispatch(getActivePrescriptions(GOOSSENS.resourceId)).unwrap();
  await phone.dispatch(getActivePrescriptions(OTHER_JEANNE_WILLEMS.resourceId)).unwrap();
  expect(active(OTHER_JEANNE_WILLEMS).length).toBeGreaterThan(25);
  expect(active(GOOSSENS)).not.toEqual([]);

  const request = { ...active(OTHER_JEANNE_WILLEMS)[0]!, duration: 20 };
  const update = { patientId: OTHER_JEANNE_WILLEMS.resourceId, interventionRequest: request };
  // Holds back reads only, so the PUT of the update below still gets its answer.
  await server.disturb({ method: 'GET', path: '/patient/', hold: true });
  const reading = phone.dispatch(getActivePrescriptions(OTHER_JEANNE_WILLEMS.resourceId));
  // Without this wait, the update could be stored before the read takes its snapshot, and would no
  // longer count as a change made meanwhile.
  await server.untilHit();
  const stored = await phone.dispatch(updateInterventionRequest(update)).unwrap();
  expect(stored).toMatchObject({ duration: 20, version: request.version + 1 });
  // The server doesn't know this id, so the record can only survive because the phone keeps it.
  const newer = { ...request, resourceId: 'prescribed meanwhile' };
  phone.dispatch(updateOrAddInterventionRequests([newer]));
  await server.endFaults();
  await reading;
  // The saved record has kept its place with its new version and duration, and the one added
  // meanwhile comes last.
  expect(active(OTHER_JEANNE_WILLEMS)[0]).toEqual(stored);
  expect(active(OTHER_JEANNE_WILLEMS).at(-1)).toEqual(newer);
});

// Both reads share the rules for removal, so each runs with its own selector and a field that its
// one seeded record must have.
it.each([
  ['prescriptions', getActivePrescriptions, active, { status: 'ACTIVE' }],
  ['proposals', getProposedPrescriptions, proposed, { frequencyType: 'NON_REPEATING' }],
])('drops the %s that the server has no longer, but only after a complete load', async (_, read, select, fields) => {
  // Not unwrapped: a failed read resolves as well, and the test can go on.
  const load = (patient: typeof CLAES) => phone.dispatch(read(patient.resourceId));
  // The path matches both URLs, as that of the proposals only adds `/proposed`. `hasMore: false`
  // makes this the last page.
  const answer = (content: unknown) =>
    server.disturb({ path: '/interventionRequest', status: 200, body: { page: { content, hasMore: false } } });
  await load(GOOSSENS);
  await load(CLAES);
  const before = select(CLAES);
  // An array pattern also fixes the length: exactly one record, so the empty list at the end is a
  // real change.
  expect(before).toMatchObject([fields]);

  // A server error, content that is no list and a missing connection must each leave the stored
  // list as it was.
  await server.disturb({ path: '/interventionRequest', status: 500 });
  await load(CLAES);
  await answer(null);
  await load(CLAES);
  phone.goOffline();
  await load(CLAES);
  expect(select(CLAES)).toEqual(before);

  await phone.goOnline();
  // An empty list, unlike null, is a complete answer and clears this patient's records only.
  await answer([]);
  await load(CLAES);
  expect(select(CLAES)).toEqual([]);
  expect(select(GOOSSENS)).toHaveLength(1);
});
