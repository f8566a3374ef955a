/*
 * Fetches a patient's reminders of three priorities, page after page. Permissions are read twice:
 * the predicate wants them known, and a connection only if they allow reading; the body then
 * chooses between the request and an empty list.
 */
import { DISPLAY_REMINDERS } from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { doPagedCall } from '#/core/http/APIService';
import { createRead } from '#/core/store/createRead';
import type { RootState } from '#/core/store/RootState';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { ReminderPriority } from '#/foundation/codes/ReminderPriority';
import type { Reminder } from '#/foundation/records/Reminder';
import { ReminderAPI } from './ReminderAPI';

const { URGENT, ASAP, STAT } = ReminderPriority;

/**
 * Takes the state as an argument, so the body judges by the permissions at the time it runs, not
 * by those the predicate saw.
 */
const mayRead = (state: RootState) => AccessRightUtil.hasAccess(selectUserPermissions(state), DISPLAY_REMINDERS);

/** Returns an empty list for a nurse without access to reminders, offline too. */
export const loadReminders = createRead(
  'reminder/loadReminders',
  state => selectUserPermissions(state) !== undefined && (!mayRead(state) || Boolean(state.connection.connected)),
  async (patientId: string, getState): Promise<Reminder[]> =>
    mayRead(getState()) ? doPagedCall(page => ReminderAPI.findAll(patientId, [URGENT, ASAP, STAT], page)) : [],
);
