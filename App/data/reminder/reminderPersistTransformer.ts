import type { Reminder } from '#/foundation/records/Reminder';
import type { ReminderState } from './reminderSlice';

export interface StoredReminders {
  reminders?: [patientId: string, reminders: Reminder[]][];
  loading?: boolean;
}

/** JSON can't contain a `Map`, so it is persisted as an array of entries. */
export const reminderPersistTransformer = {
  in: ({ reminders, loading }: ReminderState): StoredReminders => ({ reminders: [...reminders], loading }),
  // A request that was running when the app ended will never finish.
  out: ({ reminders }: StoredReminders): ReminderState => ({ reminders: new Map(reminders), loading: false }),
};
