import { describeFailure } from '#/core/http/transportErrors';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { createAppAsyncThunk } from './createAppAsyncThunk';
import type { RootState } from './RootState';

/**
 * Creates a thunk that loads what the store keeps; its slice stores the result. While `canRead` returns false it ends
 * without a value, and a failure rejects it: in both cases the stored records stay in use.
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
