/*
 * Reads a patient's active reminders page by page, with the filter written as one search
 * expression.
 */
import { getApi } from '#/core/http/clients';
import type { ReminderPriority } from '#/foundation/codes/ReminderPriority';
import { ReminderStatus } from '#/foundation/codes/ReminderStatus';
import type { PagedContent } from '#/foundation/records/PagedContent';
import type { Reminder } from '#/foundation/records/Reminder';

export const ReminderAPI = {
  async findAll(
    patientId: string,
    priorities: readonly ReminderPriority[],
    page: number,
    signal?: AbortSignal,
  ): Promise<PagedContent<Reminder>> {
    const conditions = [`patient==${patientId}`, `status==${ReminderStatus.ACTIVE}`];
    // Without priorities the condition is left out, so reminders of every priority are found. With
    // STAT and ASAP it becomes priority=in=(STAT,ASAP), joined to the others by "and".
    if (priorities.length > 0) {
      conditions.push(`priority=in=(${priorities.join(',')})`);
    }
    const params = { search: conditions.join(' and '), page };
    const { data } = await getApi().get<PagedContent<Reminder>>('/reminder', { params, signal });
    return data;
  },
};
