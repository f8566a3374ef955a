import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Readable } from 'node:stream';
import { setTimeout as pause } from 'node:timers/promises';
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { setConnection } from '#/core/connection/connectionSlice';
import { setReachable } from '#/device/connectivity.node';
import { trackConnectivity } from '#/startup/useConnectivity';
import { bannerClient } from './clients';
import { fetchBlob } from './fetchBlob';
import { hasFileMovedSince } from './transferFile';

const PARTS = ['one', 'two', 'three'];

let server: Server;
/** How long the clock runs on after each part. The file ends after the last one. */
let rests: number[];

/** Yields a part, waits until the app has noticed it, then lets the clock run on. */
async function* trickle() {
  for (const [index, rest] of rests.entries()) {
    const askedAt = performance.now();
    yield Buffer.from(PARTS[index]!);
    while (!hasFileMovedSince(askedAt)) {
      await pause(1);
    }
    // The answer waits behind the file.
    setReachable(false, askedAt);
    vi.advanceTimersByTime(rest);
  }
}

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'], shouldAdvanceTime: true });
  server = createServer((request, answer) => {
    if (request.method === 'GET') {
      Readable.from(trickle()).pipe(answer);
    } else {
      request.resume().on('end', () => answer.end());
    }
  });
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
});
afterEach(() => {
  vi.useRealTimers();
  server.closeAllConnections();
  server.close();
});

const load = async (address: string) => Buffer.from((await fetchBlob(address)).data).toString();

async function upload(address: string) {
  const form = new FormData();
  const file = new File(PARTS, 'letter.pdf');
  form.append('file', Object.assign(file, { stream: () => Readable.toWeb(Readable.from(trickle())) }));
  await bannerClient.put(address, form);
  return PARTS.join('');
}

it.each([
  ['loads', load],
  ['sends', upload],
])('%s a file however long it takes, and stays online, unless nothing moves for a minute', async (_, transfer) => {
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  const dispatch = vi.fn();
  onTestFinished(trackConnectivity(dispatch));
  setReachable(true);
  rests = PARTS.map(() => 55_000);
  expect(await transfer(address)).toBe(PARTS.join(''));
  expect(dispatch).toHaveBeenLastCalledWith(setConnection(true));
  rests = [61_000];
  await expect(transfer(address)).rejects.toMatchObject({ reason: 'TIMEOUT' });
  setReachable(false);
  expect(dispatch).toHaveBeenLastCalledWith(setConnection(false));
});
