/*
 * Keeps the queues of nurses who have left, so that their work survives while someone else uses
 * the device. A change of user takes out the queue that was restored and adds that of the nurse
 * who leaves; a logout only adds. The action that clears outdated failed entries also trims what
 * is held here, then drops each queue that has nothing left in it.
 */
import { createSlice } from '@reduxjs/toolkit';
import { userChanged } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import type { HeldQueue } from '#/core/auth/snapshotQueue';
import { DateUtil } from '#/foundation/util/DateUtil';
import { isSettled, MAX_INPUT_DAYS } from './queueObject';
import { removeOutdatedFailedQueueEntries } from './syncActions';

/** Unsent changes of nurses who aren't signed in. They are kept until their owner signs in again. */
export interface HeldQueuesState {
  queues: HeldQueue[];
}

const initialState: HeldQueuesState = { queues: [] };

/**
 * Nurse and environment have to match together: restoring a queue from one environment must leave
 * the same nurse's queue from another. Without `gone` nothing is taken out, without `held` nothing
 * is added.
 */
const replace = (queues: HeldQueue[], gone?: HeldQueue, held?: HeldQueue): HeldQueue[] => [
  ...queues.filter(
    ({ danteroPersonId, environment }) =>
      !(gone && danteroPersonId === gone.danteroPersonId && environment === gone.environment),
  ),
  ...(held ? [held] : []),
];

/**
 * `drafts` is a record, so its keys are counted: two queued changes, one failed entry and one
 * draft give 4.
 */
const countEntries = (held: HeldQueue): number => {
  const { queue, sending = [], failedQueueEntries, unsentFiles, drafts = {}, keptForms = [] } = held;
  return [queue, sending, failedQueueEntries, unsentFiles, Object.keys(drafts), keptForms].flat().length;
};

const isRecent = (date?: string): boolean => DateUtil.daysFromToday(date) <= MAX_INPUT_DAYS;

/** Only what was never sent waits for ever; all else ends after 30 days, also when its nurse doesn't return. */
function removeOutdated(held: HeldQueue): HeldQueue {
  const { since, failedQueueEntries, unsentFiles, drafts = {}, keptForms = [] } = held;
  // `queue` and `sending` pass through whatever their age. A settled file is judged by the `since`
  // of the whole held queue, and goes at once if that is missing.
  const kept = {
    ...held,
    failedQueueEntries: failedQueueEntries.filter(({ timestamp }) => isRecent(timestamp)),
    unsentFiles: unsentFiles.filter(file => !isSettled(file) || (since && isRecent(since))),
    drafts: Object.fromEntries(Object.entries(drafts).filter(([, draft]) => isRecent(draft.since))),
    keptForms: keptForms.filter(form => isRecent(form.since)),
  };
  // The filters can only take entries away, so an equal count means that nothing has changed and
  // the same object can stay.
  return countEntries(kept) < countEntries(held) ? kept : held;
}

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
        state.queues = state.queues.map(removeOutdated).filter(held => countEntries(held) > 0);
      })
      .addCase(logout.fulfilled, (state, { payload: { held } }) => {
        state.queues = replace(state.queues, undefined, held);
      }),
});

export const heldQueuesReducer = heldQueuesSlice.reducer;
