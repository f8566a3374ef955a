/*
 * Loads a care plan, picks from it the problem and goals that the route asks for, and hands them
 * to the details view. The route may name a problem, a goal or neither, and the selection is made
 * anew on each render of the loaded plan. Presses become navigation to the problem, goal and
 * result forms. Edits of an archived plan end in a message instead.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { CarePlan } from '#/foundation/records/CarePlan';
import type { Goal } from '#/foundation/records/Goal';
import { i18n } from '#/localisation/i18n';
import { TestIds } from '#/ui/testIds/TestIds';
import { useCarePlan } from '#/features/visit/interventions/useCarePlan';
import { showArchivedMessage, isArchived } from './archivedCarePlan';
import { CarePlanPage } from './CarePlanPage';
import { ConditionDetails } from './ConditionDetails';

/** The requested goal, else the goals of the problem; without a problem, the goals that belong to none. */
const findGoals = ({ goals = [] }: CarePlan, problemId?: string, goalId?: string): Goal[] => {
  // A goal ID that the plan no longer contains doesn't give an empty page: the filter below takes
  // over.
  const requestedGoal = goalId && goals.find(({ resourceId }) => resourceId === goalId);
  // Both sides fall back to '' so that a missing ID equals an empty one. With no problemId, a goal
  // whose problem ID is undefined matches, and one related to problem "7" doesn't.
  return requestedGoal
    ? [requestedGoal]
    : goals.filter(({ nurseConditionResourceId }) => (nurseConditionResourceId || '') === (problemId || ''));
};

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.CARE_PLAN, action);

/** A problem of a care plan with its goals, or a single goal; both with their results. */
export const ConditionDetailsContainer = ({ navigation, route }: ScreenProps<'ConditionDetail'>) => {
  const { patientResourceId, carePlanId, problemId, goalId } = route.params;
  const loaded = useCarePlan(patientResourceId, carePlanId);

  const renderDetails = (carePlan: CarePlan) => {
    const goals = findGoals(carePlan, problemId, goalId);
    // The nurse may have related the requested goal to a problem since.
    const shownId = problemId || goals[0]?.nurseConditionResourceId;
    // The check of shownId comes first because undefined === undefined would otherwise pick a
    // problem that has no resourceId.
    const problem = carePlan.nurseConditions?.find(({ resourceId }) => shownId && resourceId === shownId);
    // Without a goal the form adds one. The goalId goes along so that the form knows it was opened
    // from a single goal's page.
    const openGoal = (goal?: Goal) =>
      navigation.navigate(Screens.GOAL_FORM, {
        patientResourceId,
        carePlan,
        nurseConditionId: problemId,
        goalId,
        goal,
      });
    // Used for the row presses. The add actions don't need it, as the floating button is disabled
    // for an archived plan.
    const whenEditable = (edit: () => void) => (isArchived(carePlan) ? showArchivedMessage() : edit());

    return (
      <ConditionDetails
        isArchived={isArchived(carePlan)}
        problem={problem}
        goals={goals}
        onPressFab={() => track(AnalyticsActions.FAB_NURSE_CONDITION)}
        onAddGoalPressed={() => {
          track(AnalyticsActions.ADD_GOAL);
          openGoal();
        }}
        onAddResultPressed={() => {
          // Tracked before the check, so an attempt without goals counts too.
          track(AnalyticsActions.ADD_RESULT);
          if (goals.length === 0) {
            showErrorMessage({ message: i18n.t('carePlanScreen.carePlanDetail.fab.noGoalMessage') });
          } else {
            // The form offers just the goals shown here as targets for the result.
            navigation.navigate(Screens.RESULT_FORM, { patientResourceId, carePlanId, goals });
          }
        }}
        onPressProblem={() =>
          whenEditable(() =>
            navigation.navigate(Screens.PROBLEM_FORM, { patientResourceId, carePlan, nurseCondition: problem }),
          )
        }
        onEditGoalPressed={goal => whenEditable(() => openGoal(goal))}
        onEditResultPressed={result =>
          whenEditable(() => navigation.navigate(Screens.RESULT_FORM, { patientResourceId, carePlanId, goals, result }))
        }
      />
    );
  };

  return (
    <CarePlanPage
      patientResourceId={patientResourceId}
      carePlan={loaded}
      spinnerTestID={TestIds.conditionDetail.SPINNER}
    >
      {renderDetails}
    </CarePlanPage>
  );
};
