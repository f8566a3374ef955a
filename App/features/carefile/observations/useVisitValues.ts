import { useContext } from 'react';

import { VITAL_SIGNS_FORM } from '#/data/keptForms/keptFormsSlice';
import { VisitContext } from '#/features/context/VisitContext';

/**
 * The open visit, the values entered in it, and the place for those that the nurse is still entering, whichever form she
 * does it in. Undefined when it isn't a visit to this patient.
 */
export const useVisitValues = (patientResourceId: string) => {
  const { visit, vitalSignsObservations, setVitalSignsObservations, removeVitalSigns } = useContext(VisitContext);
  return visit?.patient.resourceId === patientResourceId
    ? {
        visit,
        vitalSignsObservations,
        setVitalSignsObservations,
        removeVitalSigns,
        place: { visitResourceId: visit.resourceId, form: VITAL_SIGNS_FORM },
      }
    : undefined;
};
