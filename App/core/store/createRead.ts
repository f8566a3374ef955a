import { describeFailure } from '#/core/http/transportErrors';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { createAppAsyncThunk } from './createAppAsyncThunk';
import type { RootState } from './RootState';

/**
 * Makes every operation that reads what the store keeps; its slice stores the result. It ends without a value while
 * `canRead` says no: the stored records stay in use. After a failure they do too, and the operation is rejected with it.
 */
export const createRead = <Result, Query = void>(
  type: string,
  canRead: (state: RootState) => boolean,
  read: (query: Query, getState: () => RootState) => Promise<Result>,
) =>
  createAppAsyncThunk<Result | undefined, Query>(type, async (query, { getState, rejectWithValue }) => {
    if (!canRead(getState())) {
      return undefined;
    }
    try {
      return await read(query, getState);
    } catch (error) {
      if (!isCancelled(error)) {
        console.error(`[CreateRead] ${type} failed`, describeFailure(error));
      }
      return rejectWithValue(error);
    }
  });
