/*
 * Looks up the acts that can be chosen for a patient, narrowed by scope, date and search text. The
 * thunk hands OnlineOfflineService three callbacks: a request to the server, a lookup in the store
 * and a handler that logs failures. The offline lookup combines the stored concepts with the
 * patient's own prescriptions and leaves the filtering to findInterventionsOffline.
 */
import { describeFailure } from '#/core/http/transportErrors';
import { ReferenceDataAPI } from '#/core/referenceData/ReferenceDataAPI';
import { selectInterventionConcepts } from '#/core/referenceData/referenceDataSelectors';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { OnlineOfflineService } from '#/core/connection/OnlineOfflineService';
import { selectInterventionRequestsForPatient } from '#/data/intervention/interventionRequestSelectors';
import { InterventionScope } from '#/foundation/codes/InterventionScope';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import { findInterventionsOffline } from './findInterventionsOffline';

const { ON_EXECUTE_VISIT_MOBILE, ON_PLAN_VISIT_MOBILE } = InterventionScope;

export const InterventionConceptService = {
  /** A thunk that never rejects. Returns nothing after a failure or when aborted. */
  findInterventionsForPatient:
    (patientResourceId: string, scope: InterventionScope, date?: string, searchText = '', signal?: AbortSignal) =>
    async (dispatch: AppDispatch, getState: () => RootState): Promise<InterventionConcept[] | undefined> =>
      dispatch(
        OnlineOfflineService.processRequest({
          // The order differs from the thunk's own parameters: the search text comes before the
          // patient and the date comes last. Both of the former are strings, so swapping them
          // would still compile.
          callOnline: () => ReferenceDataAPI.findInterventions(scope, searchText, patientResourceId, signal, date),
          findOffline: () => {
            // Every scope other than ON_PLAN_VISIT_MOBILE reads the list stored for
            // ON_EXECUTE_VISIT_MOBILE, whereas the online call passes the scope on unchanged.
            const stored = scope === ON_PLAN_VISIT_MOBILE ? ON_PLAN_VISIT_MOBILE : ON_EXECUTE_VISIT_MOBILE;
            const concepts = selectInterventionConcepts(getState())(stored);
            const requests = selectInterventionRequestsForPatient(getState(), patientResourceId);
            // On a first day, they may not have been stored yet.
            return concepts.length > 0 ? findInterventionsOffline(concepts, requests, date, searchText) : undefined;
          },
          onError: error =>
            console.error(
              '[InterventionConceptService] Error fetching interventions for patient',
              describeFailure(error),
            ),
        }),
      ),
};
