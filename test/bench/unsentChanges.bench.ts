/* oxlint-disable vitest/expect-expect -- these measure; scripts/bench.ts judges */
import { it } from 'vitest';
import { setConnection } from '#/core/connection/connectionSlice';
import { saveVisit } from '#/data/workList/workListAsyncThunks';
import { selectAllVisits } from '#/data/workList/workListSelectors';
import { processOfflineQueue } from '#/data/outbox/syncAsyncThunks';
import { doRequest, withKey } from '#/core/http/doRequest';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { startServer } from '../../server/server';
import { Phone } from '../support/phone';
import { TestServer } from '../support/TestServer';

declare module 'vitest' {
  interface TaskMeta {
    /** Of two times from the same run, so that it is comparable on any machine. */
    ratio?: number;
  }
}

const ENTRIES = 100;
const ANSWER_MS = 50;
const CHANGES = 60;

async function timeOf(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

async function openPhone(scale: number) {
  const server = await startServer({ port: 0, scale });
  const phone = await Phone.start(server.url);
  await phone.signIn();
  let count = 0;
  return {
    server,
    phone,
    /** Makes one offline change, and resolves once that is persisted. */
    change: () => {
      const visits = selectAllVisits(phone.state).filter(({ status }) => status === VisitStatus.PLANNED);
      const visit = visits[count++ % visits.length]!;
      return phone.dispatch(saveVisit({ ...visit, note: `Nota ${count}` })).unwrap();
    },
    close: () => {
      phone.dispose();
      return server.close();
    },
  };
}

/** The time to send the queue, divided by that of sending the same requests in a plain loop. */
it('replay', async ({ task }) => {
  const { server, phone, change, close } = await openPhone(1);
  phone.goOffline();
  for (let index = 0; index < ENTRIES; index++) {
    await change();
  }
  const { queue } = phone.state.sync;
  await new TestServer(server.url).disturb({ method: 'PUT', path: '/visit/', times: 2 * ENTRIES, delay: ANSWER_MS });
  phone.dispatch(setConnection(true));
  const replaying = await timeOf(() => phone.dispatch(processOfflineQueue()));
  if (phone.state.sync.queue.length > 0 || phone.state.sync.failedQueueEntries.length > 0) {
    throw new Error('The replay did not send everything');
  }
  const bare = await timeOf(async () => {
    for (const { request, id } of queue) {
      await doRequest(withKey(request, id));
    }
  });
  await close();
  task.meta.ratio = replaying / bare;
});

/** The time of a change with five times as much stored data, divided by that on a usual day. */
it('growth', async ({ task }) => {
  const costs: number[] = [];
  for (const scale of [1, 5]) {
    const { phone, change, close } = await openPhone(scale);
    phone.goOffline();
    const times: number[] = [];
    for (let index = 0; index < CHANGES; index++) {
      times.push(await timeOf(change));
    }
    costs.push(times.sort((a, b) => a - b)[CHANGES / 2]!);
    await close();
  }
  task.meta.ratio = costs[1]! / costs[0]!;
});
