import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { describeFailure, isConnectionError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import { selectPatientPermissionsFeatureFlag, selectReminderFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { UserAPI } from '#/core/user/UserAPI';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { refreshPatientById, selectPatient } from '#/data/patient/patientAsyncThunks';
import { loadReminders } from '#/data/reminder/reminderAsyncThunks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';

/**
 * The nurse's rights for single patients. Until one has loaded, her general rights apply. An entry is missing only while
 * the first attempt lasts.
 */
export type RightsByPatient = Record<string, AccessRight[] | undefined>;

/** Returns whether it has succeeded. */
type Load = (patientResourceId: string) => Promise<boolean>;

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
  /** What has been loaded for the selected patient, or is being loaded. */
  const loaded = new Set<Load>();

  function changeRights(changed: RightsByPatient) {
    rights = changed;
    onChange(rights);
  }

  async function loadRights(patientResourceId: string) {
    const found = await findPatientRights(patientResourceId);
    changeRights({ ...rights, [patientResourceId]: found });
    return found !== undefined;
  }

  async function loadPatientReminders(patientResourceId: string) {
    const reading = await dispatch(loadReminders(patientResourceId));
    return loadReminders.fulfilled.match(reading) && reading.payload !== undefined;
  }

  async function loadOnce(load: Load, patientResourceId: string) {
    if (!loaded.has(load)) {
      loaded.add(load);
      if (!(await load(patientResourceId)) && patientResourceId === selectedId) {
        loaded.delete(load);
      }
    }
  }

  async function report(patientResourceId: string) {
    reported.add(patientResourceId);
    const reporting = await dispatch(selectPatient(patientResourceId));
    // Without an answer, the server may have logged it, and the nurse has done nothing that could fail.
    if (selectPatient.rejected.match(reporting) && !isConnectionError(reporting.payload)) {
      showErrorResponseMessage(ErrorMessageKey.DEFAULT, reporting.payload);
      reported.delete(patientResourceId);
    }
  }

  return {
    getSelected: () => selectedId,

    /** Without an id, the selection is cleared. With the same one again, what couldn't be loaded is asked for again. */
    select(patientResourceId?: string) {
      const hasChanged = patientResourceId !== selectedId;
      if (hasChanged) {
        selectedId = patientResourceId;
        loaded.clear();
        if (!patientResourceId) {
          reported.clear();
          changeRights({});
        }
      }
      if (!patientResourceId) {
        return;
      }
      if (selectPatientPermissionsFeatureFlag(getState()) && selectCanPerformOnline(getState())) {
        void loadOnce(loadRights, patientResourceId);
      } else if (!(patientResourceId in rights)) {
        changeRights({ ...rights, [patientResourceId]: undefined });
      }
      if (hasChanged) {
        if (!reported.has(patientResourceId)) {
          void report(patientResourceId);
        }
        dispatch(refreshPatientById(patientResourceId));
      }
      if (selectReminderFeatureFlag(getState())) {
        void loadOnce(loadPatientReminders, patientResourceId);
      }
    },
  };
}
