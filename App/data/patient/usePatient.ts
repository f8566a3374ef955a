import { useEffect } from 'react';
import { useAppDispatch } from '#/core/store/hooks';
import type { Patient } from '#/foundation/records/Patient';
import { refreshPatientById } from './patientAsyncThunks';
import { useStoredPatient } from './useStoredPatient';

/** Returns the stored patient. She is read from the server when she isn't stored or when `refreshes` is set. */
export function usePatient(patientResourceId?: string, refreshes = false, fallback?: Patient): Patient | undefined {
  const dispatch = useAppDispatch();
  const patient = useStoredPatient(patientResourceId);
  const isNeeded = refreshes || !patient;
  useEffect(() => {
    if (patientResourceId && isNeeded) {
      dispatch(refreshPatientById(patientResourceId));
    }
  }, [dispatch, patientResourceId, isNeeded]);
  return patient ?? fallback;
}
