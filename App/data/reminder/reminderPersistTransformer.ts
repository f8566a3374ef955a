import { createTransform } from 'redux-persist';
import type { Reminder } from '#/foundation/records/Reminder';
import type { ReminderState } from './reminderSlice';

interface StoredReminders {
  reminders?: [patientId: string, reminders: Reminder[]][];
  loading?: boolean;
}

/** A map has no form in JSON: it is stored as the list of its pairs. */
export const reminderPersistTransformer = createTransform<ReminderState, StoredReminders>(
  ({ reminders, loading }) => ({ reminders: [...reminders], loading }),
  // Whatever was loading when the app ended isn't loading any more.
  ({ reminders }) => ({ reminders: new Map(reminders), loading: false }),
  { whitelist: ['reminder'] },
);
