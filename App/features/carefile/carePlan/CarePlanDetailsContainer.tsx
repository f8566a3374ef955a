/*
 * Loads one care plan and turns the callbacks of CarePlanDetails into navigation and analytics
 * events. CarePlanPage gets the loaded result together with renderDetails, which draws the details
 * from the plan it is given. Adding and editing are tracked before navigating, whereas opening a
 * problem or goal isn't tracked here.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { CarePlanCategory } from '#/foundation/codes/CarePlanCategory';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { useCarePlan } from '#/features/visit/interventions/useCarePlan';
import { CarePlanDetails } from './CarePlanDetails';
import { CarePlanPage } from './CarePlanPage';
import { useReports } from './useReports';

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.CARE_PLAN, action);

export const CarePlanDetailsContainer = ({ navigation, route }: ScreenProps<'CarePlanDetails'>) => {
  const { patientResourceId, carePlanId, visitResourceId } = route.params;
  const loaded = useCarePlan(patientResourceId, carePlanId);
  const { createWoundCareReport, createReferenceNurseVisitReport } = useReports(patientResourceId);

  // Takes the plan as a parameter, so the handlers inside can use it without checking whether it
  // has loaded.
  const renderDetails = (carePlan: CarePlan) => {
    // Callers pass either a problemId or a goalId, and the spread adds just that one to the route
    // parameters.
    const openCondition = (condition: { problemId?: string; goalId?: string }) =>
      navigation.navigate(Screens.CONDITION_DETAIL, { patientResourceId, carePlanId, ...condition });
    // Serves both adding and editing. Without an index the form gets no treatment and starts a new
    // one; with index 2 it gets activities[2]. The test is against undefined because index 0 is a
    // valid first treatment.
    const openTreatment = (index?: number) =>
      navigation.navigate(Screens.TREATMENT_FORM, {
        patientResourceId,
        carePlanResourceId: carePlanId,
        index,
        treatment: index === undefined ? undefined : carePlan.activities?.[index],
      });
    // Reports are enabled only for a WOUNDCARE plan with a single wound condition. Two conditions
    // disable them, and so does a missing list, as its length is then undefined and differs from
    // 1.
    return (
      <CarePlanDetails
        patientResourceId={patientResourceId}
        carePlan={carePlan}
        // A report covers exactly one wound.
        disableCreateReports={
          carePlan.category !== CarePlanCategory.WOUNDCARE || carePlan.woundConditions?.length !== 1
        }
        onProblemPressed={({ resourceId }) => openCondition({ problemId: resourceId })}
        onGoalPressed={({ resourceId }) => openCondition({ goalId: resourceId })}
        onAddProblem={() => {
          track(AnalyticsActions.ADD_PROBLEM);
          navigation.navigate(Screens.PROBLEM_FORM, { patientResourceId, carePlan, visitResourceId });
        }}
        onAddGoal={() => {
          track(AnalyticsActions.ADD_GOAL);
          navigation.navigate(Screens.GOAL_FORM, { patientResourceId, carePlan });
        }}
        onAddTreatment={() => {
          track(AnalyticsActions.ADD_TREATMENT);
          openTreatment();
        }}
        onEditTreatment={index => {
          track(AnalyticsActions.EDIT_TREATMENT);
          openTreatment(index);
        }}
        onCreateWoundCareReport={() => createWoundCareReport(carePlan)}
        onCreateReferenceNurseVisitReport={() => createReferenceNurseVisitReport(carePlan)}
      />
    );
  };

  return (
    <CarePlanPage patientResourceId={patientResourceId} carePlan={loaded}>
      {renderDetails}
    </CarePlanPage>
  );
};
