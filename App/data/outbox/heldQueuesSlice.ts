import { createSlice } from '@reduxjs/toolkit';
import { userChanged } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import type { HeldQueue } from '#/core/auth/snapshotQueue';

/** Unsent changes of nurses who aren't signed in. They are kept until their owner signs in again. */
export interface HeldQueuesState {
  queues: HeldQueue[];
}

const initialState: HeldQueuesState = { queues: [] };

const replace = (queues: HeldQueue[], gone?: HeldQueue, held?: HeldQueue): HeldQueue[] => [
  ...queues.filter(
    ({ danteroPersonId, environment }) =>
      !(gone && danteroPersonId === gone.danteroPersonId && environment === gone.environment),
  ),
  ...(held ? [held] : []),
];

const heldQueuesSlice = createSlice({
  name: 'heldQueues',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(userChanged, (state, { payload: { held, restored } }) => {
        state.queues = replace(state.queues, restored, held);
      })
      .addCase(logout.fulfilled, (state, { payload: { held } }) => {
        state.queues = replace(state.queues, undefined, held);
      }),
});

export const heldQueuesReducer = heldQueuesSlice.reducer;
