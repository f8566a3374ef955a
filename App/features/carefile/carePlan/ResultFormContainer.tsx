import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { ResultAPI } from '#/data/carePlan/ResultAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { resultCreateRequest } from '#/foundation/records/Result';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { QuestionnairePage } from '#/features/carefile/QuestionnairePage';
import { ResultForm } from './ResultForm';
import { useCarePlanRecordForm } from './useCarePlanRecordForm';

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.RESULT, action);

/** Evaluates a goal, or changes or deletes an evaluation. */
export const ResultFormContainer = ({ route }: ScreenProps<'ResultForm'>) => {
  const { patientResourceId, goals, result: stored } = route.params;
  const { t } = useTranslation();
  const {
    value: result,
    change,
    hasChanges,
    isBusy,
    save,
    leave,
    askToDelete,
  } = useCarePlanRecordForm(stored, () => resultCreateRequest(patientResourceId, goals));

  const submit = () => {
    track(AnalyticsActions.SUBMIT_RESULT);
    save({
      answers: result,
      send: () => ResultAPI[stored ? 'update' : 'create'](patientResourceId, result),
      errorKey: ErrorMessageKey.DEFAULT,
    });
  };
  const remove = () =>
    askToDelete({
      title: t('resultFormScreen.deleteWarningTitle'),
      message: t('resultFormScreen.deleteWarningMessage'),
      remove: () => {
        track(AnalyticsActions.DELETE_RESULT);
        return ResultAPI.delete(patientResourceId, result.resourceId ?? '');
      },
      onDeleted: leave,
    });

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={t('resultFormScreen.title')}
      hasChanges={hasChanges}
      onLeave={() => leave()}
      canSave={isNotBlank(result.date) && Boolean(result.status) && isNotBlank(result.goalResourceId)}
      isSaving={isBusy}
      onSave={submit}
      unavailableOffline={false}
    >
      <ResultForm result={result} goals={goals} onResultChanged={change} onDelete={remove} />
    </QuestionnairePage>
  );
};
