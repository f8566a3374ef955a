import { useContext } from 'react';

import { VisitContext } from '#/features/context/VisitContext';

/** The open visit with the values that were entered on it, as long as it is a visit to this patient. */
export const useVisitValues = (patientResourceId: string) => {
  const { visit, vitalSignsObservations, setVitalSignsObservations, removeVitalSigns } = useContext(VisitContext);
  return visit?.patient.resourceId === patientResourceId
    ? { visit, vitalSignsObservations, setVitalSignsObservations, removeVitalSigns }
    : undefined;
};
