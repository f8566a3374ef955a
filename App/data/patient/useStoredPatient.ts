import { useState } from 'react';
import { useAppSelector } from '#/core/store/hooks';
import type { Patient } from '#/foundation/records/Patient';
import { selectPatientById } from './patientSelectors';

/** Returns the stored patient, or her last copy: the daily clean-up may remove her while the nurse has her file open. */
export function useStoredPatient(patientResourceId?: string): Patient | undefined {
  const stored = useAppSelector(state => selectPatientById(state, patientResourceId));
  const [last, setLast] = useState(stored);
  if (stored && stored !== last) {
    setLast(stored);
  }
  return stored ?? (last?.resourceId === patientResourceId ? last : undefined);
}
