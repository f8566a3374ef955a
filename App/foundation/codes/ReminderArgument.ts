/** Values that the text of a reminder can contain. */
export const ReminderArgument = {
  /** The start date of the request that the reminder is about. */
  START_DATE: 'START_DATE',
  /** The intervention that the reminder is about. */
  LABEL: 'LABEL',
} as const;
export type ReminderArgument = (typeof ReminderArgument)[keyof typeof ReminderArgument];
