import { useContext } from 'react';

import { VisitContext } from '#/features/context/VisitContext';

/**
 * The open visit, the values entered in it, and the place of the form for all of them, which also restores a new one that
 * the nurse was entering by itself. Undefined when it isn't a visit to this patient.
 */
export const useVisitValues = (patientResourceId: string) => {
  const { visit, vitalSignsObservations, setVitalSignsObservations, removeVitalSigns } = useContext(VisitContext);
  return visit?.patient.resourceId === patientResourceId
    ? {
        visit,
        vitalSignsObservations,
        setVitalSignsObservations,
        removeVitalSigns,
        place: { visitResourceId: visit.resourceId, form: 'vitalSigns' },
      }
    : undefined;
};
