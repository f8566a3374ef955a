import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { findDatabaseFiles } from './findDatabaseFiles';

const file = { file: 'visitra-1.db', key: 'abc' };
const entry = JSON.stringify([file]);
const fail = () => Promise.reject(new Error('The keystore is busy'));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** The secure store gives these answers one after the other, then the last one for good. */
async function find(answers: (() => Promise<string | undefined>)[], hasFiles: boolean) {
  const onUnreadable = vi.fn(async () => undefined);
  const finding = findDatabaseFiles({
    readEntry: () => (answers.length > 1 ? answers.shift()! : answers[0]!)(),
    hasFiles: async () => hasFiles,
    onUnreadable,
  }).catch((error: Error) => error.message);
  await vi.advanceTimersByTimeAsync(60_000);
  return { found: await finding, asked: onUnreadable.mock.calls.length };
}

it.each([
  ['of a new phone: there is none', [async () => undefined], false, [], 0],
  ['that was busy for a moment', [fail, fail, async () => entry], true, [file], 0],
  [
    'that was busy for long: the nurse hears of it',
    [fail, fail, fail, fail, fail, fail, async () => entry],
    true,
    [file],
    2,
  ],
  ['that only seemed to be gone', [async () => undefined, async () => entry], true, [file], 0],
  ['that is gone, though there is a database', [async () => undefined], true, 'The key of the database is missing', 0],
  ['that is damaged', [async () => '[{'], true, 'The key of the database is missing', 0],
])('looks for the key %s', async (_, answers, hasFiles, found, asked) => {
  expect(await find(answers, hasFiles)).toEqual({ found, asked });
});
