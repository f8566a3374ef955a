import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { describeFailure } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import { selectPatientPermissionsFeatureFlag, selectReminderFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { UserAPI } from '#/core/user/UserAPI';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { refreshPatientById, selectPatient } from '#/data/patient/patientAsyncThunks';
import { loadReminders } from '#/data/reminder/reminderAsyncThunks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';

export const LOADING = 'LOADING';

/** The nurse's rights for single patients. Without an entry, her general rights apply. */
export type RightsByPatient = Record<string, AccessRight[] | typeof LOADING | undefined>;

async function findPatientRights(patientResourceId: string): Promise<AccessRight[] | undefined> {
  try {
    return AccessRightUtil.transform(await UserAPI.findPermissions(patientResourceId));
  } catch (error) {
    console.warn('[CreatePatientSelection] Failed to fetch patient permissions', describeFailure(error));
    return undefined;
  }
}

/** Holds the selected patient of a stack. `onChange` gets the rights each time that they change. */
export function createPatientSelection({ dispatch, getState }: StoreApi, onChange: (rights: RightsByPatient) => void) {
  let selectedId: string | undefined;
  let rights: RightsByPatient = {};
  /** Patients whose opening has been logged on the server, or is being logged. */
  const reported = new Set<string>();

  function changeRights(changed: RightsByPatient) {
    rights = changed;
    onChange(rights);
  }

  async function loadRights(patientResourceId: string) {
    // Rights that are already known apply until the new ones have loaded.
    changeRights({ ...rights, [patientResourceId]: rights[patientResourceId] ?? LOADING });
    const found = await findPatientRights(patientResourceId);
    changeRights({ ...rights, [patientResourceId]: found });
  }

  async function report(patientResourceId: string) {
    reported.add(patientResourceId);
    const reporting = await dispatch(selectPatient(patientResourceId));
    if (selectPatient.rejected.match(reporting)) {
      showErrorResponseMessage(ErrorMessageKey.DEFAULT, reporting.payload);
      reported.delete(patientResourceId);
    }
  }

  return {
    getSelected: () => selectedId,

    /** Without an id, the selection is cleared. */
    select(patientResourceId?: string) {
      if (patientResourceId === selectedId) {
        return;
      }
      selectedId = patientResourceId;
      if (!selectedId) {
        reported.clear();
        changeRights({});
        return;
      }
      if (selectPatientPermissionsFeatureFlag(getState()) && selectCanPerformOnline(getState())) {
        void loadRights(selectedId);
      }
      if (!reported.has(selectedId)) {
        void report(selectedId);
      }
      dispatch(refreshPatientById(selectedId));
      if (selectReminderFeatureFlag(getState())) {
        dispatch(loadReminders(selectedId));
      }
    },
  };
}
