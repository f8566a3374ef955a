/*
 * Checks that a change or photo that keeps failing moves to the failed list only after others have
 * got through for longer than the quarter of an hour in `isFinal`. In both tests one item is
 * disturbed lastingly, a second one succeeds, the clock moves 20 minutes and a third one succeeds.
 * Only `Date` is faked, so real timers still run in between.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createNurseActions } from '#/test/support/createNurseActions';
import { setupPhone } from '#/test/support/setupPhone';
import type { Visit } from '#/foundation/records/Visit';
import { sendFiles } from './sendFiles';
import { continueOfflineExecution } from './syncActions';
import { processOfflineQueue } from './syncAsyncThunks';

// At noon, since midnight closes the online gate.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date().setHours(12, 0) }));
afterEach(() => void vi.useRealTimers());

const { server, phone } = setupPhone();
const { planned, execute, addNote, executeWithPhotos, readLedger, expectAgreement } = createNurseActions(server, phone);

/**
 * Despite its status, this answer must not count as a refusal: the change would then be listed
 * after the first replay, where the test still expects an empty list.
 */
const PAGE = { status: 403, body: '<html>Verboden</html>' };
const wait = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000);

it.each([{ status: 500 }, PAGE])(
  'a change that never gets through holds up only what builds on it, and both are listed in the end: %j',
  async answer => {
    const replay = () => {
      phone.dispatch(continueOfflineExecution());
      return phone.dispatch(processOfflineQueue());
    };
    const [stuck, before, after] = planned() as [Visit, Visit, Visit];
    phone.goOffline();
    await addNote(await execute(stuck), 'Sleutel bij de buren');
    await execute(before);
    await server.disturb({ path: `${stuck.resourceId}/execute`, times: 999, ...answer });
    await phone.unlock();
    await replay();
    // Left are the execution and the note on the same visit. `before` was queued after both and
    // has got through all the same.
    expect(phone.state.sync).toMatchObject({ queue: [{}, {}], failedQueueEntries: [] });
    wait(20);
    await execute(after);
    await replay();
    await replay();
    expect(phone.state.sync).toMatchObject({ queue: [], failedQueueEntries: [{}, {}] });
    // The ledger shows that nothing of `stuck` was carried out, and that the others went through
    // once each, in order.
    expect((await readLedger()).map(({ path }) => path)).toEqual(
      [before, after].map(({ resourceId }) => `/api/visit/${resourceId}/execute`),
    );
    await expectAgreement(stuck, before, after);
  },
);

it('a photo that never gets through is listed once others have done so for a while', async () => {
  const sendPhoto = async (name: string) => {
    const visit = await executeWithPhotos(planned()[0]!, name);
    await phone.dispatch(sendFiles());
    return visit;
  };
  await server.disturb({ path: '/upload', status: 500 });
  const { documents } = await sendPhoto('voet.jpg');
  // The document's id is known only now, so the first disturbance had to match any upload. This
  // one hits the first photo alone and lets the later ones pass.
  await server.disturb({ path: `${documents![0]!.resourceId}/upload`, times: 99, ...PAGE });
  await sendPhoto('arm.jpg');
  await phone.dispatch(sendFiles());
  // One success of another photo isn't enough: no time has passed between the first and the last.
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
  wait(20);
  await sendPhoto('hand.jpg');
  await phone.dispatch(sendFiles());
  expect(phone.state.sync.failedQueueEntries).toMatchObject([{ queueObject: { file: { fileName: 'voet.jpg' } } }]);
});
