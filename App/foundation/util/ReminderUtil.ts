/*
 * Gives the colour for the priority of a reminder: STAT and ASAP have their own, and the others
 * share one.
 */
import { ReminderPriority } from '#/foundation/codes/ReminderPriority';
import { Colors } from '#/foundation/theme/Colors';

const COLORS: Partial<Record<ReminderPriority, string>> = {
  [ReminderPriority.STAT]: Colors.red500,
  [ReminderPriority.ASAP]: Colors.yellow800,
};

export const ReminderUtil = {
  getColorForPriority: (priority: ReminderPriority): string => COLORS[priority] ?? Colors.yellow500,
};
