import { useTranslation } from 'react-i18next';

import type { Routes } from '#/core/navigation/routes';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { Spinner } from '#/ui/components/Spinner';
import { QuestionnairePage } from '#/features/carefile/QuestionnairePage';
import { useNextResponse } from '#/features/carefile/useNextResponse';
import { EvaluationForm } from './EvaluationForm';
import type { EvaluationScale } from './EvaluationScale';

interface Props {
  scale: EvaluationScale;
  params: Routes['NortonForm' | 'PainadForm'];
}

/** Starts from the answers of last time and stores a new evaluation. */
export const ScaleFormContainer = ({ scale, params }: Props) => {
  const { questionnaire, startScore, title, loadingError, savingError } = scale;
  const { t } = useTranslation();
  const { response, change, isLoading, reload, canSave, isSaving, save, leave } = useNextResponse({
    ...params,
    questionnaire,
    loadErrorKey: loadingError,
    saveErrorKey: savingError,
  });

  const renderBody = () => {
    if (response) {
      return <EvaluationForm startScore={startScore} response={response} onChange={change} />;
    }
    return isLoading ? <Spinner /> : <LoadFailed message={getErrorMessage(loadingError)} onRetry={reload} />;
  };
  return (
    <QuestionnairePage
      patientResourceId={params.patientResourceId}
      title={t(title)}
      hasChanges
      onLeave={leave}
      canSave={canSave && response !== undefined && QuestionnaireUtil.isValidEvaluation(response)}
      isSaving={isSaving}
      onSave={save}
    >
      {renderBody()}
    </QuestionnairePage>
  );
};
