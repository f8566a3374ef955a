import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { selectObjectives } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { GoalAPI } from '#/data/carePlan/GoalAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { defaultGoal } from '#/foundation/records/Goal';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { QuestionnairePage } from '#/features/carefile/QuestionnairePage';
import { GoalForm } from './GoalForm';
import { useCarePlanRecordForm } from './useCarePlanRecordForm';

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.GOAL, action);

/** Sets a goal for a care plan or one of its problems, or changes or deletes one. */
export const GoalFormContainer = ({ route }: ScreenProps<'GoalForm'>) => {
  const { patientResourceId, carePlan, nurseConditionId, goal: stored } = route.params;
  const { t } = useTranslation();
  const objectives = useAppSelector(selectObjectives);
  const {
    value: goal,
    change,
    hasChanges,
    isBusy,
    save,
    leave,
    askToDelete,
  } = useCarePlanRecordForm(stored, () => defaultGoal(patientResourceId, carePlan.resourceId, nurseConditionId));

  const submit = () =>
    save({
      answers: goal,
      send: () => {
        track(stored ? AnalyticsActions.UPDATE_GOAL : AnalyticsActions.CREATE_GOAL);
        return GoalAPI[stored ? 'update' : 'create'](patientResourceId, goal);
      },
      errorKey: ErrorMessageKey.DEFAULT,
    });
  const remove = () =>
    askToDelete({
      title: t('goalFormScreen.deleteWarningTitle'),
      message: t('goalFormScreen.deleteWarningMessage'),
      remove: () => {
        track(AnalyticsActions.DELETE_GOAL);
        return GoalAPI.delete(patientResourceId, goal.resourceId ?? '');
      },
      // Without a problem, the details below are those of this goal.
      onDeleted: () => leave(nurseConditionId ? 1 : 2),
    });

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={t('goalFormScreen.title')}
      hasChanges={hasChanges}
      onLeave={() => leave()}
      canSave={isNotBlank(goal.identification?.codeText) && Boolean(goal.lifeCycleStatus) && isNotBlank(goal.startDate)}
      isSaving={isBusy}
      onSave={submit}
      unavailableOffline={false}
    >
      <GoalForm
        goal={goal}
        carePlan={carePlan}
        patientResourceId={patientResourceId}
        objectives={objectives}
        onGoalChanged={change}
        onDelete={remove}
      />
    </QuestionnairePage>
  );
};
