import { describeFailure } from '#/core/http/transportErrors';
import { createAppAsyncThunk, type AppThunkApi } from './createAppAsyncThunk';

/** Creates a thunk that changes something. An error that it throws is logged after `failure`, and rejects it. */
export const createOperation = <Result, Argument>(
  type: string,
  failure: string,
  carryOut: (argument: Argument, api: AppThunkApi) => Promise<Result | ReturnType<AppThunkApi['rejectWithValue']>>,
) =>
  createAppAsyncThunk<Result, Argument>(type, async (argument, api) => {
    try {
      return await carryOut(argument, api);
    } catch (error) {
      console.error(failure, describeFailure(error));
      return api.rejectWithValue(error);
    }
  });
