/*
 * Connects the form for a goal's evaluation to the shared record hook, which holds the value,
 * saves it through `ResultAPI` and deletes it after a confirmation. The route decides the mode: a
 * stored result is edited, otherwise a new one is started from the goals. This container adds only
 * the analytics events and the test for when saving is allowed.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { ResultAPI } from '#/data/carePlan/ResultAPI';
import { resultCreateRequest } from '#/foundation/records/Result';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { ResultForm } from './ResultForm';
import { useCarePlanRecordForm } from './useCarePlanRecordForm';

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.RESULT, action);

/** Adds, changes or deletes the evaluation of a goal. */
export const ResultFormContainer = ({ route }: ScreenProps<'ResultForm'>) => {
  const { patientResourceId, carePlanId, goals, result: stored } = route.params;
  const {
    value: result,
    change,
    remove,
    page,
  } = useCarePlanRecordForm({
    patientResourceId,
    carePlanId,
    parentId: goals[0]?.nurseConditionResourceId || goals[0]?.resourceId,
    api: ResultAPI,
    stored,
    // The hook falls back to this only when the route has no stored result.
    create: () => resultCreateRequest(patientResourceId, goals),
    texts: 'resultFormScreen',
    // Runs after the nurse confirms but before the request goes out, so a deletion that then fails
    // is counted too.
    onDelete: () => track(AnalyticsActions.DELETE_RESULT),
    screenCount: 1,
  });
  const submit = () => {
    // Counted before the save starts, so a failed attempt that is repeated counts twice.
    track(AnalyticsActions.SUBMIT_RESULT);
    page.onSave();
  };

  // Saving needs a date, a status and a chosen goal; the other fields of the result don't block
  // it.
  return (
    <QuestionnairePage
      {...page}
      canSave={isNotBlank(result.date) && Boolean(result.status) && isNotBlank(result.goalResourceId)}
      onSave={submit}
    >
      <ResultForm result={result} goals={goals} onResultChanged={change} onDelete={remove} />
    </QuestionnairePage>
  );
};
