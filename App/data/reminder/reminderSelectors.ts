import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import { ReminderPriority } from '#/foundation/codes/ReminderPriority';
import type { Reminder } from '#/foundation/records/Reminder';

const NO_REMINDERS: Reminder[] = [];
const HIGHEST_FIRST = [ReminderPriority.STAT, ReminderPriority.ASAP, ReminderPriority.URGENT];

export const selectRemindersForPatient = (state: RootState, patientId: string) =>
  state.reminder.reminders.get(patientId) ?? NO_REMINDERS;

/** Absent when nothing presses. */
export const selectHighestPriorityForPatient = createSelector([selectRemindersForPatient], reminders =>
  HIGHEST_FIRST.find(priority => reminders.some(reminder => reminder.priority === priority)),
);
