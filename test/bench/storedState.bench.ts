/* oxlint-disable vitest/expect-expect -- these measure; scripts/bench.ts judges */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { it } from 'vitest';
import { createStore } from '#/root/createStore';
import type { RootState } from '#/core/store/RootState';
import { createStateStorage } from '#/core/store/stateStorage';
import { setSelectedDate, updateVisit } from '#/data/workList/workListActions';
import { openStateDatabase } from '#/device/stateDatabase.node';
import { startServer } from '../../server/server';
import { Phone } from '../support/phone';

const ROUNDS = 15;
/** Makes the back end fill the device with about 600 visits, 200 patients and 4,000 observations. */
const SCALE = 14;

/** Other work on the machine can only make a run slower. */
const fastest = (times: number[]) => Math.min(...times);

async function timeOf(work: () => unknown): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

async function openApp(file: string) {
  const app = createStore({ database: openStateDatabase(file) });
  await app.restored;
  return app;
}

async function withStoredState(work: (file: string, state: Omit<RootState, 'reminder'>) => Promise<number>) {
  const folder = mkdtempSync(join(tmpdir(), 'bench-'));
  const server = await startServer({ port: 0, scale: SCALE });
  const phone = await Phone.start(server.url);
  try {
    await phone.signIn();
    const { reminder: _map, ...state } = phone.state;
    const file = join(folder, 'state.db');
    await createStateStorage(openStateDatabase(file), {}).save(state);
    // The first start writes each record into its own row, as on every device.
    const { store, whenStored } = await openApp(file);
    if (store.getState().patient.patients.length !== state.patient.patients.length) {
      throw new Error('The stored state was not restored');
    }
    store.dispatch(setSelectedDate('2000-01-01'));
    await whenStored();
    return await work(file, state);
  } finally {
    phone.dispose();
    await server.close();
    rmSync(folder, { recursive: true });
  }
}

/** The time until the state is restored, divided by that of parsing the same JSON. */
it('start', async ({ task }) => {
  task.meta.ratio = await withStoredState(async (file, state) => {
    const json = JSON.stringify(state);
    const starts: number[] = [];
    const parses: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      let app: Awaited<ReturnType<typeof openApp>> | undefined;
      starts.push(
        await timeOf(async () => {
          app = await openApp(file);
        }),
      );
      // Otherwise the writes after a start would slow down the next measurement.
      await app?.whenStored();
      parses.push(await timeOf(() => JSON.parse(json)));
    }
    return fastest(starts) / fastest(parses);
  });
});

/** The time until a changed visit is persisted, divided by that of writing it into a database of its own. */
it('change', async ({ task }) => {
  task.meta.ratio = await withStoredState(async (file, state) => {
    const { store, whenStored } = await openApp(file);
    const visit = state.workList.workList.list[0]!.visits[0]!;
    const bare = openStateDatabase(`${file}.bare`);
    const changes: number[] = [];
    const writes: number[] = [];
    for (let round = 0; round < 4 * ROUNDS; round++) {
      const changed = { ...visit, version: round, time: '10:00' };
      changes.push(
        await timeOf(() => {
          store.dispatch(updateVisit(changed));
          return whenStored();
        }),
      );
      const row = { id: 'visit', value: JSON.stringify(changed) };
      writes.push(await timeOf(() => bare.write([row], [])));
    }
    return fastest(changes) / fastest(writes);
  });
});
