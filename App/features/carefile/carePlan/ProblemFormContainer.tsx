import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { selectConditions } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { NurseConditionAPI } from '#/data/carePlan/NurseConditionAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { createNurseConditionRequest } from '#/foundation/records/NurseCondition';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { QuestionnairePage } from '#/features/carefile/QuestionnairePage';
import { ProblemForm } from './ProblemForm';
import { useCarePlanRecordForm } from './useCarePlanRecordForm';

/** Writes down a nursing problem of a care plan, or changes or deletes one. */
export const ProblemFormContainer = ({ route }: ScreenProps<'ProblemForm'>) => {
  const { patientResourceId, carePlan, nurseCondition, visitResourceId } = route.params;
  const { t } = useTranslation();
  const conditionCodes = useAppSelector(selectConditions);
  const {
    value: problem,
    change,
    hasChanges,
    isBusy,
    save,
    leave,
    askToDelete,
  } = useCarePlanRecordForm(nurseCondition, () =>
    // A stored one stays with the visit that it was found in.
    createNurseConditionRequest(patientResourceId, carePlan.resourceId, visitResourceId),
  );
  const { identification, onsetDate, verificationStatus, clinicalStatus, resourceId } = problem;

  const submit = () =>
    save({
      answers: problem,
      send: () => NurseConditionAPI[nurseCondition ? 'update' : 'create'](patientResourceId, problem),
      errorKey: ErrorMessageKey.DEFAULT,
    });
  const remove = () =>
    askToDelete({
      title: t('problemFormScreen.deleteWarningTitle'),
      message: t('problemFormScreen.deleteWarningMessage'),
      remove: () => {
        MatomoTracker.trackEvent(AnalyticsCategories.CARE_PLAN, AnalyticsActions.DELETE_NURSE_CONDITION);
        return NurseConditionAPI.delete(patientResourceId, resourceId ?? '');
      },
      // Its details lie below.
      onDeleted: () => leave(2),
    });

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={t('problemFormScreen.title')}
      hasChanges={hasChanges}
      onLeave={() => leave()}
      canSave={
        isNotBlank(identification?.codeText) && isNotBlank(onsetDate) && Boolean(verificationStatus && clinicalStatus)
      }
      isSaving={isBusy}
      onSave={submit}
      unavailableOffline={false}
    >
      <ProblemForm
        nurseCondition={problem}
        conditionCodes={conditionCodes}
        onConditionChanged={change}
        onDelete={remove}
      />
    </QuestionnairePage>
  );
};
