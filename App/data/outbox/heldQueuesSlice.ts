import { createSlice } from '@reduxjs/toolkit';
import { userChanged } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import type { HeldQueue } from '#/core/auth/snapshotQueue';
import { DateUtil } from '#/foundation/util/DateUtil';
import { MAX_INPUT_DAYS } from './queueObject';
import { removeOutdatedFailedQueueEntries } from './syncActions';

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

/** What was refused or never saved ends after 30 days, also when its nurse doesn't return to this device. */
const isNeeded = ({ queue, sending = [], unsentFiles, failedQueueEntries, drafts = {} }: HeldQueue): boolean => {
  const dates = [
    ...failedQueueEntries.map(({ timestamp }) => timestamp),
    ...Object.values(drafts).map(draft => draft.since),
  ];
  return (
    [queue, sending, unsentFiles].some(list => list.length > 0) ||
    dates.some(date => DateUtil.daysFromToday(date) <= MAX_INPUT_DAYS)
  );
};

const heldQueuesSlice = createSlice({
  name: 'heldQueues',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(userChanged, (state, { payload: { held, restored } }) => {
        state.queues = replace(state.queues, restored, held);
      })
      .addCase(removeOutdatedFailedQueueEntries, state => {
        state.queues = state.queues.filter(isNeeded);
      })
      .addCase(logout.fulfilled, (state, { payload: { held } }) => {
        state.queues = replace(state.queues, undefined, held);
      }),
});

export const heldQueuesReducer = heldQueuesSlice.reducer;
