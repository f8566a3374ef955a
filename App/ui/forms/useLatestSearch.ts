import { useState } from 'react';

import { createLatestSearch, type SearchResult } from './createLatestSearch';

/** Returns the result of the latest search, and the function that searches. */
export const useLatestSearch = <Option>(initial: readonly Option[] = []) => {
  const [result, setResult] = useState<SearchResult<Option>>({ options: initial, isLoading: false, hasFailed: false });
  const [search] = useState(() =>
    createLatestSearch<Option>(changed => setResult(current => ({ ...current, ...changed }))),
  );
  return { ...result, search };
};
