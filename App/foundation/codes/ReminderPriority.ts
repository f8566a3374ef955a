/** In ascending order. Only the last three are loaded. */
export const ReminderPriority = {
  NONE: 'NONE',
  ROUTINE: 'ROUTINE',
  URGENT: 'URGENT',
  ASAP: 'ASAP',
  STAT: 'STAT',
} as const;
export type ReminderPriority = (typeof ReminderPriority)[keyof typeof ReminderPriority];
