/*
 * Provides a search function over the care acts for one patient. The acts are loaded at the first
 * search, not when the component renders, and later searches filter that same list by its
 * displayed text. The promise is kept in a closure that lasts as long as the patient does.
 */
import { useMemo } from 'react';
import { useAppDispatch } from '#/core/store/hooks';
import { InterventionScope } from '#/foundation/codes/InterventionScope';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import { matches } from '#/foundation/util/TextUtil';
import { useIsMounted } from '#/ui/components/useIsMounted';
import { InterventionConceptService } from '#/features/visit/interventions/InterventionConceptService';
import { InterventionFormatter } from '#/features/visit/interventions/InterventionFormatter';

/** Returns the search in the acts that can be planned for a patient. Finds nothing without a patient. */
export function useInterventionChoices(patientResourceId?: string) {
  const dispatch = useAppDispatch();
  const isMounted = useIsMounted();
  // The memo holds the loaded acts as well as the function: another patient gives a new closure,
  // so the old acts can't turn up in it.
  return useMemo(() => {
    /** Kept until it fails: the next search then loads them again. */
    let loading: Promise<InterventionConcept[]> | undefined;
    const load = async (patientId: string) => {
      const { ON_PLAN_VISIT_MOBILE } = InterventionScope;
      const found = await dispatch(
        InterventionConceptService.findInterventionsForPatient(patientId, ON_PLAN_VISIT_MOBILE),
      );
      // An empty list is truthy and counts as a success; only a missing result is a failure.
      if (found) {
        return found;
      }
      loading = undefined;
      // The load may end after the screen has closed, and then no message is shown.
      if (isMounted.current) {
        showErrorMessage({ errorKey: ErrorMessageKey.GET_INTERVENTIONS });
      }
      // Rejects each search that was waiting for this load, instead of letting it look like a
      // search without results.
      throw new Error('The care acts could not be loaded');
    };
    return async (text?: string) => {
      // The promise is stored before it settles, so two searches in quick succession share one
      // load.
      loading ??= patientResourceId ? load(patientResourceId) : Promise.resolve([]);
      return (await loading).filter(act => matches(InterventionFormatter.formatOption(act), text));
    };
  }, [dispatch, isMounted, patientResourceId]);
}
