/*
 * Runs the check of a national number on a simulated phone against a test server. The tests look
 * at three things: the answer, the number in the phone's store and, after an offline change, the
 * number on the server.
 */
import { expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { TestClient } from '#/server/TestClient';
import { setupPhone } from '#/test/support/setupPhone';
import { setAppLock } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { selectPatientById } from '#/data/patient/patientSelectors';
import type { Patient } from '#/foundation/records/Patient';
import { checkSsin } from './checkSsin';

const { LEMAIRE, DESMET } = namedPatients(new Clock());
/** Belongs to no patient. */
const FREE_SSIN = '36021490131';

const { server, phone } = setupPhone();

const check = (patient: Patient, ssin = '') => phone.dispatch(checkSsin({ patient, ssin })).unwrap();
const getSsin = ({ resourceId }: Patient) => selectPatientById(phone.state, resourceId)?.ssin;

it("tells the patient's number from somebody else's, with and without a connection", async () => {
  for (const setConnection of ['goOnline', 'goOffline'] as const) {
    await phone[setConnection]();
    // Her stored number settles the first case without a search. For the free number the search
    // finds no owner, but she has another number, so the answer is false and hers is kept.
    expect(await check(LEMAIRE, LEMAIRE.ssin)).toEqual({ isPatient: true });
    expect(await check(LEMAIRE, FREE_SSIN)).toEqual({ isPatient: false });
    // She has no number of her own, but this one is taken.
    expect(await check(DESMET, LEMAIRE.ssin)).toEqual({ isPatient: false });
    expect(getSsin(DESMET)).toBeUndefined();
  }
});

it('gives a free number to a patient without one, offline too', async () => {
  phone.goOffline();
  expect(await check(DESMET, FREE_SSIN)).toEqual({ isPatient: true });
  expect(getSsin(DESMET)).toBe(FREE_SSIN);
  // Until now the number is only on the phone. `PatientAPI` reads past the store, so the queued
  // change must have been sent before.
  await phone.unlock();
  await phone.goOnline();
  expect((await PatientAPI.findById(DESMET.resourceId)).ssin).toBe(FREE_SSIN);
});

it('knows a number that a colleague has just given the patient', async () => {
  const colleague = await TestClient.signIn(server.url, 'JDE');
  // The phone's copy still lacks the number, so the search returns the patient herself as its
  // owner.
  await colleague.change(`/api/patient/${DESMET.resourceId}`, { ssin: FREE_SSIN });
  expect(await check(DESMET, FREE_SSIN)).toEqual({ isPatient: true });
  expect(getSsin(DESMET)).toBe(FREE_SSIN);
});

it('tells nothing once the app is locked', async () => {
  // The delay leaves time to lock the app while the search is running.
  await server.disturb({ path: '/patient/suggest', delay: 200 });
  const checking = check(DESMET, LEMAIRE.ssin);
  phone.dispatch(setAppLock(true));
  expect(await checking).toBeUndefined();
});

it('queues no change when the nurse signs out during the check', async () => {
  await server.disturb({ path: '/patient/suggest', hold: true });
  // Caught at once, because the promise may reject while the steps below are still awaited.
  const checking = check(DESMET, FREE_SSIN).catch((error: unknown) => error);
  // Signing out before the request has arrived would test a check that hasn't begun to search.
  await server.untilHit();
  await phone.dispatch(logout());
  await server.endFaults();
  expect(await checking).toMatchObject({ message: 'The nurse has left' });
  expect(phone.state.sync.queue).toEqual([]);
});
