/*
 * Searches a value set on the server for a typed text and gathers the pages into one list. Only a
 * connection state of exactly `false` skips the request; with any other value the search is tried.
 */
import type { ValueSet } from '#/foundation/codes/ValueSet';
import type { CodingType } from '#/foundation/records/CodingType';
import { selectConnected } from '#/core/connection/connectionSelectors';
import { doPagedCall } from '#/core/http/APIService';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { ReferenceDataAPI } from './ReferenceDataAPI';

export const ReferenceDataService = {
  /** Returns a thunk that finds all matching entries; none without a connection. */
  searchValueSets:
    (valueSet: ValueSet, text: string) =>
    async (_dispatch: AppDispatch, getState: () => RootState): Promise<CodingType[]> =>
      selectConnected(getState()) === false
        ? []
        : doPagedCall(page => ReferenceDataAPI.findValueSet(valueSet, page, text)),
};
