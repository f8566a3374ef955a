/*
 * Reads one patient's reminders from the store and derives the highest priority among them. "Never
 * loaded" and "none" differ in the first selector only; the others see an empty list for both.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import { ReminderPriority } from '#/foundation/codes/ReminderPriority';
import type { Reminder } from '#/foundation/records/Reminder';

/**
 * One shared array keeps the reference equal between calls, so the memoised selector below isn't
 * recomputed for nothing.
 */
const NO_REMINDERS: Reminder[] = [];
/**
 * The order decides the result: with an ASAP and an URGENT reminder, `find` stops at ASAP.
 */
const HIGHEST_FIRST = [ReminderPriority.STAT, ReminderPriority.ASAP, ReminderPriority.URGENT];

/** Returns undefined for a patient whose reminders were never loaded. */
export const selectLoadedReminders = (state: RootState, patientId: string) => state.reminder.reminders.get(patientId);

export const selectRemindersForPatient = (state: RootState, patientId: string) =>
  selectLoadedReminders(state, patientId) ?? NO_REMINDERS;

export const selectRemindersLoading = (state: RootState) => Boolean(state.reminder.loading);

export const selectHighestPriorityForPatient = createSelector([selectRemindersForPatient], reminders =>
  HIGHEST_FIRST.find(priority => reminders.some(reminder => reminder.priority === priority)),
);
