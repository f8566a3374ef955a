import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { selectConditions } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { NurseConditionAPI } from '#/data/carePlan/NurseConditionAPI';
import { createNurseConditionRequest } from '#/foundation/records/NurseCondition';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { QuestionnairePage } from '#/features/carefile/QuestionnairePage';
import { ProblemForm } from './ProblemForm';
import { useCarePlanRecordForm } from './useCarePlanRecordForm';

/** Writes down a nursing problem of a care plan, or changes or deletes one. */
export const ProblemFormContainer = ({ route }: ScreenProps<'ProblemForm'>) => {
  const { patientResourceId, carePlan, nurseCondition, visitResourceId } = route.params;
  const conditionCodes = useAppSelector(selectConditions);
  const {
    value: problem,
    change,
    remove,
    page,
  } = useCarePlanRecordForm({
    patientResourceId,
    api: NurseConditionAPI,
    stored: nurseCondition,
    // A stored one stays with the visit that it was found in.
    create: () => createNurseConditionRequest(patientResourceId, carePlan.resourceId, visitResourceId),
    texts: 'problemFormScreen',
    onDelete: () => MatomoTracker.trackEvent(AnalyticsCategories.CARE_PLAN, AnalyticsActions.DELETE_NURSE_CONDITION),
    // Its details lie below.
    screenCount: 2,
  });
  const { identification, onsetDate, verificationStatus, clinicalStatus } = problem;
  const canSave =
    isNotBlank(identification?.codeText) && isNotBlank(onsetDate) && Boolean(verificationStatus && clinicalStatus);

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
