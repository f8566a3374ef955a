import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { selectObjectives } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { GoalAPI } from '#/data/carePlan/GoalAPI';
import { defaultGoal } from '#/foundation/records/Goal';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { QuestionnairePage } from '#/features/carefile/QuestionnairePage';
import { GoalForm } from './GoalForm';
import { useCarePlanRecordForm } from './useCarePlanRecordForm';

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.GOAL, action);

/** Sets a goal for a care plan or one of its problems, or changes or deletes one. */
export const GoalFormContainer = ({ route }: ScreenProps<'GoalForm'>) => {
  const { patientResourceId, carePlan, nurseConditionId, goal: stored } = route.params;
  const objectives = useAppSelector(selectObjectives);
  const {
    value: goal,
    change,
    remove,
    page,
  } = useCarePlanRecordForm({
    patientResourceId,
    api: GoalAPI,
    stored,
    create: () => defaultGoal(patientResourceId, carePlan.resourceId, nurseConditionId),
    texts: 'goalFormScreen',
    onSend: () => track(stored ? AnalyticsActions.UPDATE_GOAL : AnalyticsActions.CREATE_GOAL),
    onDelete: () => track(AnalyticsActions.DELETE_GOAL),
    // Without a problem, the details below are those of this goal.
    screenCount: nurseConditionId ? 1 : 2,
  });

  return (
    <QuestionnairePage
      {...page}
      canSave={isNotBlank(goal.identification?.codeText) && Boolean(goal.lifeCycleStatus) && isNotBlank(goal.startDate)}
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
