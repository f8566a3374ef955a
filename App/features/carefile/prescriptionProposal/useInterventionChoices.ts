import { useEffect, useState } from 'react';
import { useAppDispatch } from '#/core/store/hooks';
import { InterventionScope } from '#/foundation/codes/InterventionScope';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import { InterventionConceptService } from '#/features/visit/interventions/InterventionConceptService';

/** The acts that can be planned for a patient. Loads nothing without a patient. */
export function useInterventionChoices(patientResourceId?: string): InterventionConcept[] {
  const dispatch = useAppDispatch();
  const [choices, setChoices] = useState<InterventionConcept[]>([]);
  useEffect(() => {
    if (!patientResourceId) {
      return undefined;
    }
    const { ON_PLAN_VISIT_MOBILE } = InterventionScope;
    const request = new AbortController();
    const { signal } = request;
    const load = async () => {
      const found = await dispatch(
        InterventionConceptService.findInterventionsForPatient(
          patientResourceId,
          ON_PLAN_VISIT_MOBILE,
          undefined,
          undefined,
          signal,
        ),
      );
      if (signal.aborted) {
        return;
      }
      setChoices(found ?? []);
      if (!found) {
        showErrorMessage({ errorKey: ErrorMessageKey.GET_INTERVENTIONS });
      }
    };
    void load();
    return () => request.abort();
  }, [dispatch, patientResourceId]);
  return choices;
}
