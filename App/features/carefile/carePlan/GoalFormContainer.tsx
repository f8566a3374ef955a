/*
 * Connects the goal form to the route, the store and the goal API. The shared record hook supplies
 * the current goal, its change and delete handlers and the page props. This component adds the
 * goal's defaults, its tracking and the rule for when it may be saved.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { selectObjectives } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { GoalAPI } from '#/data/carePlan/GoalAPI';
import { defaultGoal } from '#/foundation/records/Goal';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { GoalForm } from './GoalForm';
import { isValidTitle } from './TitleField';
import { useCarePlanRecordForm } from './useCarePlanRecordForm';

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.GOAL, action);

/** Adds, changes or deletes a goal of a care plan or of one of its problems. */
export const GoalFormContainer = ({ route }: ScreenProps<'GoalForm'>) => {
  // A goal in the route means editing it, and its absence means adding one. The goalId has a
  // different role: it says which page lies below.
  const { patientResourceId, carePlan, nurseConditionId, goalId, goal: stored } = route.params;
  const objectives = useAppSelector(selectObjectives);
  const {
    value: goal,
    change,
    remove,
    page,
  } = useCarePlanRecordForm({
    patientResourceId,
    carePlanId: carePlan.resourceId,
    parentId: nurseConditionId,
    api: GoalAPI,
    stored,
    // A new goal starts related to the problem it was opened from, if there was one.
    create: () => defaultGoal(patientResourceId, carePlan.resourceId, nurseConditionId),
    texts: 'goalFormScreen',
    // The stored goal decides whether the event counts as an update or a creation.
    onSend: () => track(stored ? AnalyticsActions.UPDATE_GOAL : AnalyticsActions.CREATE_GOAL),
    onDelete: () => track(AnalyticsActions.DELETE_GOAL),
    // The page of a single goal closes too: it wouldn't show an added one.
    screenCount: goalId ? 2 : 1,
  });

  // Saving needs a valid title, a status and a start date. End date, description and related
  // problem may stay empty.
  return (
    <QuestionnairePage
      {...page}
      canSave={
        isValidTitle(goal.identification?.codeText) && Boolean(goal.lifeCycleStatus) && isNotBlank(goal.startDate)
      }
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
