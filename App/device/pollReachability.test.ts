import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { pollReachability } from './pollReachability';

const server = vi.fn<(address: string, init: RequestInit) => Promise<Pick<Response, 'status'>>>();
const onAnswer = vi.fn();
let question: ReturnType<typeof pollReachability>;

const answer = (status: number) => Promise.resolve({ status });
const silence = () => new Promise<never>(() => undefined);

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', server);
});
afterEach(() => {
  question.stop();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.resetAllMocks();
});

it('reports whether the server answers as it should, again and again', async () => {
  server
    .mockReturnValueOnce(answer(200))
    .mockReturnValueOnce(answer(503))
    .mockRejectedValueOnce(new Error('No network'))
    .mockReturnValueOnce(silence())
    .mockReturnValue(answer(200));
  question = pollReachability('https://visitra.invalid/clientVersion', onAnswer);
  await vi.advanceTimersByTimeAsync(40_000);
  expect(onAnswer.mock.calls.flat()).toEqual([true, false, false, false, true, true]);
});

it('reports the connection as lost only after two failed requests in a row', async () => {
  const lost = () => Promise.reject(new Error('Lost'));
  server
    .mockReturnValueOnce(answer(200))
    .mockImplementationOnce(lost)
    .mockReturnValueOnce(answer(200))
    .mockImplementation(lost);
  question = pollReachability('https://visitra.invalid/clientVersion', onAnswer);
  await vi.advanceTimersByTimeAsync(11_000);
  expect(onAnswer.mock.calls.flat()).toEqual([true, true, false]);
});

it('ignores the answer to a request that was sent before the network changed', async () => {
  const late = Promise.withResolvers<{ status: number }>();
  server.mockReturnValueOnce(late.promise).mockReturnValue(answer(200));
  question = pollReachability('https://visitra.invalid/clientVersion', onAnswer);
  question.pollNow();
  late.resolve({ status: 503 });
  await vi.advanceTimersByTimeAsync(0);
  expect(server.mock.calls[0]![1].signal!.aborted).toBe(true);
  expect(onAnswer.mock.calls).toEqual([[true]]);
});

it('says nothing once it is stopped', async () => {
  server.mockReturnValue(answer(200));
  question = pollReachability('https://visitra.invalid/clientVersion', onAnswer);
  question.stop();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(onAnswer).not.toHaveBeenCalled();
});
