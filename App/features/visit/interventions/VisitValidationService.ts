/*
 * Checks the acts of a visit, by the server if it answers and otherwise by the app's own
 * validator. `findErrors` gives a synchronous result that a screen can use straight away, and
 * `validateInterventions` gives the full one later. Both feed the local validator with the same
 * rules, read from the store at the moment of the call.
 */
import { toTransportError } from '#/core/http/transportErrors';
import { selectInterventionConcepts } from '#/core/referenceData/referenceDataSelectors';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import { selectCareAssistantsFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { selectUserProfile } from '#/core/user/userSelectors';
import { OnlineOfflineService } from '#/core/connection/OnlineOfflineService';
import { VisitAPI, type InterventionValidationErrors } from '#/data/workList/VisitAPI';
import { InterventionScope } from '#/foundation/codes/InterventionScope';
import type { Visit, VisitCreateRequest } from '#/foundation/records/Visit';
import { InterventionValidationUtil, type InterventionValidationResult } from './InterventionValidationUtil';
import { InterventionValidator, type ValidationRules } from './InterventionValidator';

/**
 * The type stays undefined when the feature flag is off, even if the user's profile has one.
 */
const selectRules = (state: RootState): ValidationRules => ({
  concepts: selectInterventionConcepts(state)(InterventionScope.ALL),
  careAssistantType: selectCareAssistantsFeatureFlag(state) ? selectUserProfile(state)?.careAssistantType : undefined,
});

export const VisitValidationService = {
  /** Returns the errors that the app finds itself, without waiting for the server. Only care assistants get any. */
  findErrors:
    (visit: Visit | VisitCreateRequest) =>
    (_dispatch: AppDispatch, getState: () => RootState): InterventionValidationErrors[] => {
      const { validationErrors = [] } = InterventionValidator.validateInterventions(visit, selectRules(getState()));
      // Entries that hold only milder messages are dropped: an empty array adds nothing to the
      // result of `flatMap`, and a plain object adds itself.
      return validationErrors.flatMap(entry => {
        const errors = InterventionValidationUtil.getErrors(entry.validationErrors);
        return errors.length > 0 ? { ...entry, validationErrors: errors } : [];
      });
    },

  /**
   * A thunk that never rejects: without an answer from the server, the app does its own checks. Returns nothing for a
   * visit without date or acts.
   */
  validateInterventions:
    (visit: Visit | VisitCreateRequest, signal?: AbortSignal) =>
    async (dispatch: AppDispatch, getState: () => RootState): Promise<InterventionValidationResult | undefined> => {
      if (!visit.date || visit.interventions.length === 0) {
        return undefined;
      }
      // The signal reaches only the server call. This thunk doesn't look at it, so a caller that
      // aborts must check the signal before it uses the result, as `useInterventionValidation`
      // does.
      const answer = await dispatch(
        OnlineOfflineService.processRequest<InterventionValidationResult>({
          callOnline: () => VisitAPI.validateInterventions(visit, signal),
          // Only logs the failure. The answer is then empty, which leads to the local check below.
          onError: error => {
            const { status, code } = toTransportError(error);
            console.warn('[VisitValidationService] Failed to load intervention validation', status, code);
          },
        }),
      );
      return answer || InterventionValidator.validateInterventions(visit, selectRules(getState()));
    },
};
