import type { Reminder } from '#/foundation/records/Reminder';
import type { ReminderState } from './reminderSlice';

export interface StoredReminders {
  reminders?: [patientId: string, reminders: Reminder[]][];
  loading?: boolean;
}

/** A map has no form in JSON: it is stored as the list of its pairs. */
export const reminderPersistTransformer = {
  in: ({ reminders, loading }: ReminderState): StoredReminders => ({ reminders: [...reminders], loading }),
  // Whatever was loading when the app ended isn't loading any more.
  out: ({ reminders }: StoredReminders): ReminderState => ({ reminders: new Map(reminders), loading: false }),
};
