import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { describeFailure } from '#/core/http/transportErrors';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { selectPatientPermissionsFeatureFlag, selectReminderFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { UserAPI } from '#/core/user/UserAPI';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { refreshPatientById, selectPatient } from '#/data/patient/patientAsyncThunks';
import { loadReminders } from '#/data/reminder/reminderAsyncThunks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';

export interface PatientSelection {
  patientResourceId?: string;
  /** Of this patient only. Absent when the nurse's own rights apply. */
  accessRights?: AccessRight[];
  loadingAccessRights: boolean;
}

interface Store {
  dispatch: AppDispatch;
  getState: () => RootState;
}

async function findPatientRights(patientResourceId: string): Promise<AccessRight[] | undefined> {
  try {
    return AccessRightUtil.transform(await UserAPI.findPermissions(patientResourceId));
  } catch (error) {
    console.warn('[PatientContext] Failed to fetch patient permissions', describeFailure(error));
    return undefined;
  }
}

/** Gives the operation that selects a patient, or with no id clears the selection. Each change of it is handed out. */
export function createPatientSelection(
  { dispatch, getState }: Store,
  onChange: (selection: PatientSelection) => void,
): (patientResourceId?: string) => void {
  let selectedId: string | undefined;
  /** The patient whose opened file the server knows about, or is being told. */
  let reportedId: string | undefined;

  async function loadRights(patientResourceId: string) {
    const accessRights = await findPatientRights(patientResourceId);
    // The nurse may have gone on to another patient.
    if (selectedId === patientResourceId) {
      onChange({ patientResourceId, accessRights, loadingAccessRights: false });
    }
  }

  async function report(patientResourceId: string) {
    reportedId = patientResourceId;
    const reporting = await dispatch(selectPatient(patientResourceId));
    if (selectPatient.rejected.match(reporting)) {
      showErrorResponseMessage(ErrorMessageKey.DEFAULT, reporting.payload);
      if (reportedId === patientResourceId) {
        reportedId = undefined;
      }
    }
  }

  return patientResourceId => {
    const isReselected = patientResourceId !== undefined && patientResourceId === selectedId;
    selectedId = patientResourceId || undefined;
    const hasOwnRights =
      selectedId !== undefined && selectPatientPermissionsFeatureFlag(getState()) && selectCanPerformOnline(getState());
    // The rights known so far hold until the new ones come: without any, an open form would go with all it holds.
    if (!isReselected) {
      onChange({ patientResourceId: selectedId, loadingAccessRights: hasOwnRights });
    }
    if (!selectedId) {
      reportedId = undefined;
      return;
    }
    if (hasOwnRights) {
      void loadRights(selectedId);
    }
    if (reportedId !== selectedId) {
      void report(selectedId);
    }
    dispatch(refreshPatientById(selectedId));
    if (selectReminderFeatureFlag(getState())) {
      dispatch(loadReminders(selectedId));
    }
  };
}
