import { selectAppLocked } from '#/core/auth/authSelectors';
import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { isConflictError } from '#/core/http/transportErrors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import type { Patient } from '#/foundation/records/Patient';
import { addOrUpdatePatient } from './patientActions';
import { updatePatient } from './patientAsyncThunks';
import { findPatientBySsin } from './patientSearchAsyncThunks';
import { selectPatientById } from './patientSelectors';

interface PatientWithSsin {
  patient: Patient;
  /** A valid national number. */
  ssin: string;
}

interface SsinCheck {
  /** Whether the patient has the number now. */
  isPatient: boolean;
  /** Why it couldn't be saved with a patient who had none. */
  failure?: unknown;
}

/**
 * Checks whether a national number is the patient's. A patient without a number gets it, if nobody else has it. Returns
 * nothing if the app was locked meanwhile: the next screen would show the patient to whoever holds the phone.
 */
export const checkSsin = createAppAsyncThunk<SsinCheck | undefined, PatientWithSsin>(
  'patient/checkSsin',
  async ({ patient: given, ssin }, { dispatch, getState }) => {
    const getPatient = () => selectPatientById(getState(), given.resourceId) ?? given;

    const check = async (isRepeated = false): Promise<SsinCheck> => {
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
      try {
        await dispatch(updatePatient({ original, updated: { ...original, ssin } })).unwrap();
        return { isPatient: true };
      } catch (failure) {
        if (isRepeated || !isConflictError(failure)) {
          return { isPatient: false, failure };
        }
        // A colleague has just saved the patient, perhaps with a number. The store has her record now.
        return check(true);
      }
    };

    const result = await cancelOnNurseChange(check());
    return selectAppLocked(getState()) ? undefined : result;
  },
);
