import { DISPLAY_REMINDERS } from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { doPagedCall } from '#/core/http/APIService';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { selectUser, selectUserPermissions } from '#/core/user/userSelectors';
import { ReminderPriority } from '#/foundation/codes/ReminderPriority';
import type { Reminder } from '#/foundation/records/Reminder';
import { ReminderAPI } from './ReminderAPI';

const { URGENT, ASAP, STAT } = ReminderPriority;

export interface PatientReminders {
  patientId: string;
  /** Absent when the stored list stays in use. */
  data?: Reminder[];
}

export const loadReminders = createAppAsyncThunk<PatientReminders, string>(
  'reminder/loadReminders',
  async (patientId, { getState, rejectWithValue }) => {
    const permissions = selectUserPermissions(getState());
    if (permissions && !AccessRightUtil.hasAccess(permissions, DISPLAY_REMINDERS)) {
      return { patientId, data: [] };
    }
    if (!permissions || !getState().connection.connected) {
      return { patientId };
    }
    const nurseId = selectUser(getState())?.danteroPersonId;
    try {
      const data = await doPagedCall(page => ReminderAPI.findAll(patientId, [URGENT, ASAP, STAT], page));
      // An answer that comes after the sign-out isn't for whoever signs in next.
      return selectUser(getState())?.danteroPersonId === nurseId ? { patientId, data } : { patientId };
    } catch (error) {
      return rejectWithValue(error);
    }
  },
);
