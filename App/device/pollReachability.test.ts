import axios from 'axios';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { pollReachability } from './pollReachability';

const server = vi.spyOn(axios, 'get');
const onAnswer = vi.fn();
const start = () => pollReachability('https://visitra.invalid/clientVersion', isReachable => onAnswer(isReachable));
let question: ReturnType<typeof start>;

const answer = (status: number) => Promise.resolve({ status });
const refuse = () => Promise.reject(new Error('Lost, or status 502'));
const silence = () => new Promise<never>(() => undefined);

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  question.stop();
  vi.useRealTimers();
  vi.resetAllMocks();
});

it('reports whether the server answers as it should, again and again', async () => {
  server
    .mockReturnValueOnce(answer(204))
    .mockImplementationOnce(refuse)
    .mockReturnValueOnce(silence())
    .mockReturnValue(answer(200));
  question = start();
  await vi.advanceTimersByTimeAsync(36_000);
  expect(onAnswer.mock.calls.flat()).toEqual([false, false, false, true, true]);
});

it.each([
  ['refused or lost', refuse, 11_000],
  ['answered with another status', () => answer(204), 11_000],
  ['never answered', silence, 56_000],
])('reports the connection as lost only after two requests in a row were %s', async (_, fail, duration) => {
  server
    .mockReturnValueOnce(answer(200))
    .mockImplementationOnce(fail)
    .mockReturnValueOnce(answer(200))
    .mockImplementation(fail);
  question = start();
  await vi.advanceTimersByTimeAsync(duration);
  expect(onAnswer.mock.calls.flat()).toEqual([true, true, false]);
});

it('ignores the answer to a request that was sent before the network changed', async () => {
  const late = Promise.withResolvers<{ status: number }>();
  server.mockReturnValueOnce(late.promise).mockReturnValue(answer(200));
  question = start();
  question.pollNow();
  late.resolve({ status: 503 });
  await vi.advanceTimersByTimeAsync(0);
  expect(server.mock.calls[0]![1]!.signal!.aborted).toBe(true);
  expect(onAnswer.mock.calls).toEqual([[true]]);
});

it('says nothing once it is stopped', async () => {
  server.mockReturnValue(answer(200));
  question = start();
  question.stop();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(onAnswer).not.toHaveBeenCalled();
});
