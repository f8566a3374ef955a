import { selectAppLocked } from '#/core/auth/authSelectors';
import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { addOrUpdatePatient } from '#/data/patient/patientActions';
import { updatePatient } from '#/data/patient/patientAsyncThunks';
import { findPatientBySsin } from '#/data/patient/patientSearchAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import type { Patient } from '#/foundation/records/Patient';

interface PatientWithSsin {
  patient: Patient;
  /** A valid national number. */
  ssin: string;
}

interface SsinCheck {
  isPatient: boolean;
  /** Why the number couldn't be saved with the patient. */
  failure?: unknown;
}

/**
 * Checks whether a national number is the patient's. A patient without a number gets it, if nobody else has it. Returns
 * nothing if the app was locked meanwhile: the next screen would show the patient to whoever holds the phone.
 */
export const checkSsin = createAppAsyncThunk<SsinCheck | undefined, PatientWithSsin>(
  'identity/checkSsin',
  async ({ patient: given, ssin }, { dispatch, getState }) => {
    const getPatient = () => selectPatientById(getState(), given.resourceId) ?? given;

    const check = async (): Promise<SsinCheck> => {
      if (getPatient().ssin === ssin) {
        return { isPatient: true };
      }
      const owner = await dispatch(findPatientBySsin(ssin)).unwrap();
      if (owner) {
        const isPatient = owner.resourceId === given.resourceId;
        if (isPatient) {
          dispatch(addOrUpdatePatient(owner));
        }
        return { isPatient };
      }
      const original = getPatient();
      if (original.ssin) {
        return { isPatient: original.ssin === ssin };
      }
      const saving = await dispatch(updatePatient({ original, updated: { ...original, ssin } }));
      return { isPatient: true, failure: updatePatient.rejected.match(saving) ? saving.payload : undefined };
    };

    const result = await cancelOnNurseChange(check());
    return selectAppLocked(getState()) ? undefined : result;
  },
);
