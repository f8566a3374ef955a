export interface SearchResult<Option> {
  options: readonly Option[];
  isLoading: boolean;
  hasFailed: boolean;
}

type Answer<Option> = readonly Option[] | Promise<readonly Option[]>;

/** Reports the answer to the latest search only: a slow one to an older text would replace what is wanted now. */
export const createLatestSearch = <Option>(report: (result: Partial<SearchResult<Option>>) => void) => {
  let latest = 0;
  return async (search: () => Answer<Option>): Promise<void> => {
    latest += 1;
    const own = latest;
    const answer = search();
    if (!(answer instanceof Promise)) {
      report({ options: answer, isLoading: false, hasFailed: false });
      return;
    }
    report({ isLoading: true, hasFailed: false });
    try {
      const options = await answer;
      if (own === latest) {
        report({ options, isLoading: false, hasFailed: false });
      }
    } catch {
      // Rows of an older text would pass for the result, so the list says that it failed instead.
      if (own === latest) {
        report({ options: [], isLoading: false, hasFailed: true });
      }
    }
  };
};
