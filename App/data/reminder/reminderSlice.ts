/*
 * Keeps the loaded reminders by patient, with one loading flag for all patients together. A late
 * answer still stores its list under the patient it was asked for, but leaves the flag to the
 * latest request.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { Reminder } from '#/foundation/records/Reminder';
import { loadReminders } from './reminderAsyncThunks';

export interface ReminderState {
  /** By patient id. */
  reminders: Map<string, Reminder[]>;
  loading?: boolean;
  /** The id of the latest request: the end of an earlier one doesn't reset `loading`. */
  lastRequestId?: string;
}

export const initialReminderState: ReminderState = { reminders: new Map() };

/**
 * When A and then B are pending, the end of A changes nothing here; the flag falls with the end of
 * B.
 */
function endLoading(state: ReminderState, requestId: string) {
  if (state.lastRequestId === requestId) {
    state.loading = false;
  }
}

const reminderSlice = createSlice({
  name: 'reminder',
  initialState: initialReminderState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(loadReminders.pending, (state, { meta }) => {
        state.loading = true;
        state.lastRequestId = meta.requestId;
      })
      .addCase(loadReminders.fulfilled, (state, { payload, meta }) => {
        // An empty list passes this check and marks the patient as loaded; without a payload the
        // earlier entry stays.
        if (payload) {
          state.reminders.set(meta.arg, payload);
        }
        endLoading(state, meta.requestId);
      })
      .addCase(loadReminders.rejected, (state, { meta }) => endLoading(state, meta.requestId)),
});

export const reminderReducer = reminderSlice.reducer;
