import { useContext } from 'react';

import { VisitContext } from '#/features/context/VisitContext';

/** The open visit and the values entered in it. Undefined when it isn't a visit to this patient. */
export const useVisitValues = (patientResourceId: string) => {
  const { visit, vitalSignsObservations, setVitalSignsObservations, removeVitalSigns } = useContext(VisitContext);
  return visit?.patient.resourceId === patientResourceId
    ? { visit, vitalSignsObservations, setVitalSignsObservations, removeVitalSigns }
    : undefined;
};
