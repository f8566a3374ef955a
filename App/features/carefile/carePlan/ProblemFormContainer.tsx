/*
 * Connects the problem form to the route, the store and the nursing problem API. The shared record
 * hook provides the edited problem, the handlers and the page props, and this component decides
 * when saving is possible. The same screen serves adding and editing, depending on whether the
 * route carries a problem.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { selectConditions } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { NurseConditionAPI } from '#/data/carePlan/NurseConditionAPI';
import { createNurseConditionRequest } from '#/foundation/records/NurseCondition';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { ProblemForm } from './ProblemForm';
import { isValidTitle } from './TitleField';
import { useCarePlanRecordForm } from './useCarePlanRecordForm';

/** Adds, changes or deletes a nursing problem of a care plan. */
export const ProblemFormContainer = ({ route }: ScreenProps<'ProblemForm'>) => {
  // Without a nurseCondition the form starts from a newly created request.
  const { patientResourceId, carePlan, nurseCondition, visitResourceId } = route.params;
  const conditionCodes = useAppSelector(selectConditions);
  const {
    value: problem,
    change,
    remove,
    page,
  } = useCarePlanRecordForm({
    patientResourceId,
    carePlanId: carePlan.resourceId,
    api: NurseConditionAPI,
    stored: nurseCondition,
    // Only a new problem is linked to the open visit: a stored one keeps its own.
    create: () => createNurseConditionRequest(patientResourceId, carePlan.resourceId, visitResourceId),
    texts: 'problemFormScreen',
    // Counted under the care plan category, while the goal form uses one of its own.
    onDelete: () => MatomoTracker.trackEvent(AnalyticsCategories.CARE_PLAN, AnalyticsActions.DELETE_NURSE_CONDITION),
    // The form and the details of a stored problem below it.
    screenCount: nurseCondition ? 2 : 1,
  });
  const { identification, onsetDate, verificationStatus, clinicalStatus } = problem;
  // Both codes have to be set: with a verification status but no clinical status, the expression
  // is falsy and saving stays off. The end date and the notes aren't checked.
  const canSave =
    isValidTitle(identification?.codeText) && isNotBlank(onsetDate) && Boolean(verificationStatus && clinicalStatus);

  return (
    <QuestionnairePage {...page} canSave={canSave}>
      <ProblemForm
        nurseCondition={problem}
        conditionCodes={conditionCodes}
        onConditionChanged={change}
        onDelete={remove}
      />
    </QuestionnairePage>
  );
};
