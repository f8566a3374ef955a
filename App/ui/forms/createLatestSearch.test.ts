/*
 * Checks that an outdated search can't overwrite the result of a newer one, and what a failure
 * leaves behind. The tests settle promises by hand to choose the order of the answers, and merge
 * the partial reports into one state, as `useLatestSearch` does.
 */
import { expect, test } from 'vitest';

import { createLatestSearch, type SearchResult } from './createLatestSearch';

const startSearch = () => {
  const state: Partial<SearchResult<string>> = {};
  return { state, search: createLatestSearch<string>(result => Object.assign(state, result)) };
};

test('a slow answer to an older text, or its failure, changes nothing', async () => {
  const { state, search } = startSearch();
  const slow = Promise.withResolvers<string[]>();
  const failing = Promise.withResolvers<string[]>();
  // Searches 1 and 2. The next one is 3, so both are outdated when they settle.
  const older = [search(() => slow.promise), search(() => failing.promise)];
  await search(() => Promise.resolve(['Janssens']));

  slow.resolve(['Jan']);
  failing.reject(new Error('offline'));
  // Doesn't reject, because the search function catches the failure itself.
  await Promise.all(older);
  expect(state).toEqual({ options: ['Janssens'], isLoading: false, hasFailed: false });

  const late = Promise.withResolvers<string[]>();
  const pending = search(() => late.promise);
  // A plain array is reported at once, yet it counts as a search too, which makes the pending one
  // outdated.
  void search(() => ['the whole list']);
  late.resolve(['Late']);
  await pending;
  expect(state.options).toEqual(['the whole list']);
});

test('a failed search says so and leaves no older rows, until the next one succeeds', async () => {
  const { state, search } = startSearch();
  await search(() => ['old']);
  await search(() => Promise.reject(new Error('offline')));
  expect(state).toEqual({ options: [], isLoading: false, hasFailed: true });
  await search(() => Promise.resolve(['new']));
  expect(state).toEqual({ options: ['new'], isLoading: false, hasFailed: false });
});
