import type { RemainingType } from '#/foundation/codes/RemainingType';
import type { ReminderArgument } from '#/foundation/codes/ReminderArgument';
import type { ReminderPriority } from '#/foundation/codes/ReminderPriority';
import type { ReminderType } from '#/foundation/codes/ReminderType';

/** Something that is still to be done about a patient, as the server sees it. */
export interface Reminder {
  resourceId: string;
  type?: ReminderType;
  /** What it is about, for older reminders without a type. */
  domain?: { type: string };
  priority: ReminderPriority;
  /** Which text describes it: "expired", "notExpired" or "notCompleted". */
  messageCode?: string;
  arguments?: Partial<Record<ReminderArgument, string>>;
  remainingType?: RemainingType;
  /** After how many more times it ends. */
  count?: number;
  /** On which date it ends. */
  dueDate?: string;
  expired?: boolean;
}
