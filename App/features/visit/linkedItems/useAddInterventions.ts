/*
 * Lets the nurse pick care acts and adds them to the visit form. The chosen acts are either
 * converted and added directly, or pass through the wizard for prescriptions first. Both ways end
 * in `append`, which shows the acts at once and looks up their care plans in the background. For
 * an invoiced visit, the picker doesn't open.
 */
import { useFormContext } from 'react-hook-form';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { Screens } from '#/core/navigation/Screens';
import { useAppStore } from '#/core/store/hooks';
import { selectHasPrescriptionProposalFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { Visit } from '#/foundation/records/Visit';
import { Transformer } from '#/foundation/util/Transformer';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useInterventions } from '#/features/visit/interventions/useInterventions';
import { useInterventionPicker } from '#/features/visit/planning/useInterventionPicker';

const { PRESCRIPTION_PROPOSAL, VISIT_DETAIL } = AnalyticsCategories;

/** Returns the function that adds care acts to the visit form. Acts without a prescription may first go through a wizard that proposes one. */
export const useAddInterventions = () => {
  const { getState } = useAppStore();
  const { getValues } = useFormContext();
  const { changeInterventions } = useInterventions();
  // Can be absent, in which case the acts are added without the wizard.
  const openWizard = useCanOpen()(Screens.SUGGEST_PRESCRIPTION_PROPOSALS);

  /** Finds the acts' care plans by their prescriptions. Runs afterwards, so that the acts appear at once. */
  const linkCarePlans = async (added: Intervention[]) => {
    // Acts without a prescription drop out here: of three acts of which two have one, two ids
    // remain.
    const requestIds = added.flatMap(({ interventionRequest }) => interventionRequest?.resourceId ?? []);
    // Offline, the acts simply stay in the visit without a care plan.
    if (requestIds.length === 0 || !selectCanPerformOnline(getState())) {
      return;
    }
    try {
      const { patient } = getValues() as Visit;
      const plans = await CarePlanAPI.findByInterventionRequestIds(patient.resourceId, requestIds);
      // The form may contain other acts by the time the answer arrives. Only those added by this
      // call may be linked.
      const ids = new Set(added.map(({ resourceId }) => resourceId));
      const findPlan = ({ interventionRequest }: Intervention) =>
        interventionRequest &&
        plans.find(plan =>
          plan.interventionRequests?.some(({ resourceId }) => resourceId === interventionRequest.resourceId),
        );
      // Works on the acts as they are after the request. One that was removed meanwhile doesn't
      // come back, other changes to an act are kept, and a care plan that it already has isn't
      // replaced.
      changeInterventions(present =>
        present.map(intervention =>
          ids.has(intervention.resourceId) && !intervention.carePlanResourceId
            ? { ...intervention, carePlanResourceId: findPlan(intervention)?.resourceId }
            : intervention,
        ),
      );
    } catch (failure) {
      // Only logged, because the acts are already in the form and remain usable without the link.
      console.error('[UseAddInterventions] The care plans could not be read', describeFailure(failure));
    }
  };

  const append = (added: Intervention[]) => {
    changeInterventions(present => [...present, ...added]);
    // Not awaited, so a slow request doesn't hold up the nurse. A failed request is caught in the
    // function itself.
    void linkCarePlans(added);
  };

  const add = (chosen: InterventionConcept[]) => {
    // Read at the moment of choosing, since the connection may have changed while the picker was
    // open.
    const canPropose = selectCanPerformOnline(getState()) && selectHasPrescriptionProposalFeatureFlag(getState());
    // One act without a prescription is enough to send the whole choice through the wizard,
    // including the acts that have one.
    if (openWizard && canPropose && chosen.some(({ interventionRequest }) => !interventionRequest)) {
      MatomoTracker.trackEvent(PRESCRIPTION_PROPOSAL, AnalyticsActions.START_SUGGESTION_FLOW);
      // The wizard gets the chosen concepts and returns finished acts to `append`, so they aren't
      // transformed here.
      openWizard({ interventions: chosen, setInterventions: append });
    } else {
      MatomoTracker.trackEvent(VISIT_DETAIL, AnalyticsActions.ADD_EXISTING_INTERVENTION);
      append(Transformer.transformInterventions(chosen, getValues() as Visit));
    }
  };

  const open = useInterventionPicker(add);
  return () => {
    if (VisitUtil.isVisitInvoiced(getValues() as Visit)) {
      showErrorMessage({ errorKey: ErrorMessageKey.ACTION_DISABLED });
    } else {
      open();
    }
  };
};
