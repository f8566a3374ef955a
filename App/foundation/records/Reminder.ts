import type { RemainingType } from '#/foundation/codes/RemainingType';
import type { ReminderArgument } from '#/foundation/codes/ReminderArgument';
import type { ReminderPriority } from '#/foundation/codes/ReminderPriority';
import type { ReminderType } from '#/foundation/codes/ReminderType';

/** Something that still has to be done for a patient, created by the server. */
export interface Reminder {
  resourceId: string;
  type?: ReminderType;
  /** Replaces `type` on older reminders. */
  domain?: { type: string };
  priority: ReminderPriority;
  /** Which text describes it: "expired", "notExpired" or "notCompleted". */
  messageCode?: string;
  arguments?: Partial<Record<ReminderArgument, string>>;
  remainingType?: RemainingType;
  /** The number of times that are left. */
  count?: number;
  /** The date on which it ends. */
  dueDate?: string;
  expired?: boolean;
}
