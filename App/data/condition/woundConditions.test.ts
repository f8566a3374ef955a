/*
 * Tests that a new wound is stored once and stays with the acts of its visit when an answer is
 * lost, the phone is offline or the visits are being read meanwhile. `server.disturb` prepares the
 * fault, `recordWound` creates the wound on the phone, and `readWounds` shows what the phone's
 * copy of the visit says about it. The order of the steps is what each test is about.
 */
import { expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { createNurseActions } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import { defaultWoundConditionCreateRequest } from '#/foundation/records/WoundCondition';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { setConnection } from '#/core/connection/connectionSlice';
import { selectUserProfile } from '#/core/user/userSelectors';
import { processOfflineQueue } from '#/data/outbox/syncAsyncThunks';
import { loadVisits } from '#/data/workList/workListAsyncThunks';
import { WoundConditionAPI } from './WoundConditionAPI';
import { createWoundCondition } from './woundConditionAsyncThunks';

const clock = new Clock();
const PATIENT = namedPatients(clock).DECLERCQ;
const VISIT = { resourceId: seedVisitId(0, '10:30', PATIENT) };

const { server, phone } = setupPhone();
const { stored, addNote, expectAgreement } = createNurseActions(server, phone);

/**
 * Looks the visit up at each call, because a result kept from before a change could be outdated.
 */
const readActs = () => stored(VISIT)!.interventions;
const recordWound = () => {
  // The wound joins the care plan of the first act that has one. The visit must contain such an
  // act, or this throws.
  const carePlanId = readActs().find(({ carePlanResourceId }) => carePlanResourceId)!.carePlanResourceId!;
  return phone
    .dispatch(
      createWoundCondition({
        ...defaultWoundConditionCreateRequest(carePlanId, PATIENT.resourceId),
        identification: { codeText: 'Decubitus' },
        location: { codeText: 'Hiel' },
      }),
    )
    .unwrap();
};
/**
 * Gives one item per act, so an act without a description would also make the comparisons below
 * fail.
 */
const readWounds = () => readActs().map(({ woundConditionDescription }) => woundConditionDescription);

it('stores a new wound once when the answer is lost, and the acts of the visit refer to it', async () => {
  // The server stores the wound but answers 504, so the phone can't tell whether it arrived.
  await server.disturb({ path: '/woundCondition', acts: true, status: 504 });
  const wound = await recordWound();
  expect(readWounds()).toEqual(['Decubitus - Hiel']);
  await phone.unlock();
  await phone.until(() => selectCanPerformOnline(phone.state));
  expect(await WoundConditionAPI.findById(PATIENT.resourceId, wound.resourceId!)).toMatchObject({
    version: 1,
    location: { codeText: 'Hiel' },
  });
  // A single entry for this path shows that the creation was not carried out again after the lost
  // answer.
  const ledger = await server.readLedger();
  expect(ledger.filter(({ path }) => path.endsWith('/woundCondition'))).toHaveLength(1);
});

it.each(['online', 'offline'])('a new wound stays in the visits of a day that was being read: %s', async where => {
  if (where === 'offline') {
    phone.goOffline();
    await recordWound();
    phone.dispatch(setConnection(true));
  }
  // Holds the three visit requests, so that the wound is recorded while they are under way.
  // `String.raw` keeps the backslash that makes the question mark literal.
  await server.disturb({ path: String.raw`/api/visit\?`, hold: true, times: 3 });
  const executorId = selectUserProfile(phone.state)!.practitionerRole.resourceId;
  const reading = phone.dispatch(loadVisits({ executorId, date: clock.today() }));
  // Without this wait the wound could be sent before the reading has begun, and the test would
  // prove nothing.
  await server.untilHit(3);
  await (where === 'offline' ? phone.dispatch(processOfflineQueue()) : recordWound());
  await server.endFaults();
  await reading;
  expect(readWounds()).toEqual(['Decubitus - Hiel']);
  await expectAgreement(stored(VISIT)!);
});

it('a new wound stays in its visit when the server takes an earlier change of that, but not the wound yet', async () => {
  phone.goOffline();
  await addNote(stored(VISIT)!, 'Sleutel bij de buren');
  await recordWound();
  // Only the wound is refused, so the one item left in the queue below is the wound and the note
  // has been taken.
  await server.disturb({ path: '/woundCondition', status: 500, times: 2 });
  await phone.unlock();
  expect(phone.state.sync.queue).toHaveLength(1);
  expect(readWounds()).toEqual(['Decubitus - Hiel']);
});
