/*
 * Checks the location thunks against a test server and a phone that the cases share. The first
 * group covers `findAll`: the server's list, the device's own list when the server can't be
 * reached, a refusal and a cancelled request. The table then compares a stay with a visit date,
 * offline, to pin down which days belong to it.
 */
import { describe, expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { setupPhone } from '#/test/support/setupPhone';
import { getFlashMessage } from '#/device/flashMessages.node';
import { updateResidences } from '#/data/residence/residenceActions';
import { ExecutedLocationService } from './ExecutedLocationService';

const { DECLERCQ: PATIENT } = namedPatients(new Clock());
const { resourceId } = PATIENT;

const { server, phone } = setupPhone();

const findAll = (signal?: AbortSignal) => phone.dispatch(ExecutedLocationService.findAll(PATIENT, signal));
const typesOf = (locations?: { type?: string }[]) => locations?.map(({ type }) => type);
/**
 * `times: 1` limits the fault to one request, so a following request isn't disturbed by it.
 */
const disturb = (fault: object) => server.disturb({ path: 'executedLocation', times: 1, ...fault });

describe('the places where a patient can be cared for', () => {
  it('come from the server, and from this device when the server is out of reach', async () => {
    expect(typesOf(await findAll())).toContain('PRACTICE_ROOM_GROUP');
    // A 504 counts as being out of reach, so the offline list is the answer and no message
    // appears. The 500 in the next case doesn't fall back.
    await disturb({ status: 504 });
    expect(typesOf(await findAll())).toEqual(['DOMICILE', 'RESIDENCE_DAY_CARE']);
    expect(getFlashMessage()).toBeUndefined();
  });

  it('are unknown, and not none, after a refusal', async () => {
    await disturb({ status: 500, body: { uniqueId: 'u', code: 'c', message: 'Even geduld.' } });
    expect(await findAll()).toBeUndefined();
    expect(getFlashMessage()?.message).toBe('Even geduld.');
  });

  it('give no message when the screen has closed meanwhile', async () => {
    expect(await findAll(AbortSignal.abort())).toBeUndefined();
    expect(getFlashMessage()).toBeUndefined();
  });
});

// The rows lie on both sides of the first and the last day, then cover a stay of one day and one
// without an end.
it.each([
  ['2026-03-01', '2026-03-05', '2026-02-28', false],
  ['2026-03-01', '2026-03-05', '2026-03-01', true],
  ['2026-03-01', '2026-03-05', '2026-03-05', true],
  ['2026-03-01', '2026-03-05', '2026-03-06', false],
  ['2026-03-01', '2026-03-01', '2026-03-01', true],
  ['2026-03-01', undefined, '2027-01-01', true],
])('offline, a stay from %s until %s counts on %s: %s', async (startDate, endDate, date, isThere) => {
  phone.goOffline();
  const stay = {
    resourceId: 'r',
    version: 1,
    patientResourceId: resourceId,
    category: 'RESIDENCE_RECOVERY_HOME' as const,
    boundsPeriod: { startDate, endDate },
  };
  phone.dispatch(updateResidences([stay]));
  const location = await phone.dispatch(ExecutedLocationService.findAutomaticLocation({ patient: PATIENT, date }));
  // Runs before the assertion, so a failed expectation can't leave the phone offline.
  await phone.goOnline();
  expect(location).toMatchObject(
    isThere ? { resourceId: 'r', automaticLocation: false } : { type: 'DOMICILE', automaticLocation: true },
  );
});
