export interface SearchResult<Option> {
  options: readonly Option[];
  isLoading: boolean;
  hasFailed: boolean;
}

type Answer<Option> = readonly Option[] | Promise<readonly Option[]>;

/** Returns a search function that reports only the latest search. A slower, older one would replace its result. */
export const createLatestSearch = <Option>(report: (result: Partial<SearchResult<Option>>) => void) => {
  let latest = 0;
  return async (search: () => Answer<Option>): Promise<void> => {
    latest += 1;
    const current = latest;
    const answer = search();
    if (!(answer instanceof Promise)) {
      report({ options: answer, isLoading: false, hasFailed: false });
      return;
    }
    report({ isLoading: true, hasFailed: false });
    try {
      const options = await answer;
      if (current === latest) {
        report({ options, isLoading: false, hasFailed: false });
      }
    } catch {
      // Without the old options, which would look like the result of this search.
      if (current === latest) {
        report({ options: [], isLoading: false, hasFailed: true });
      }
    }
  };
};
