export const ReminderStatus = { ACTIVE: 'ACTIVE', COMPLETED: 'COMPLETED', REMOVED: 'REMOVED' } as const;
export type ReminderStatus = (typeof ReminderStatus)[keyof typeof ReminderStatus];
