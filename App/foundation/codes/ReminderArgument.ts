/** What the description of a reminder may name. */
export const ReminderArgument = {
  /** When the request that the reminder is about begins. */
  START_DATE: 'START_DATE',
  /** The intervention that the reminder is about. */
  LABEL: 'LABEL',
} as const;
export type ReminderArgument = (typeof ReminderArgument)[keyof typeof ReminderArgument];
