/*
 * Joins the stored patient with a fetch for the case that she is missing, and tells a screen how
 * long to wait.
 */
import { useEffect, useState } from 'react';
import { useAppDispatch } from '#/core/store/hooks';
import { refreshPatientById } from './patientAsyncThunks';
import { useStoredPatient } from './useStoredPatient';

/** Returns the stored patient, and fetches her first if she isn't stored. */
export function useKnownPatient(patientId: string) {
  const dispatch = useAppDispatch();
  const patient = useStoredPatient(patientId);
  const isKnown = patient !== undefined;
  // Holds the id instead of a flag, so that a fetch that ended for one patient doesn't count for
  // the next. If she is still missing afterwards, isFetching is false and patient stays undefined.
  const [missingId, setMissingId] = useState<string>();
  useEffect(() => {
    if (!isKnown) {
      void dispatch(refreshPatientById(patientId)).then(() => setMissingId(patientId));
    }
  }, [dispatch, isKnown, patientId]);
  return { patient, isFetching: !isKnown && missingId !== patientId };
}
