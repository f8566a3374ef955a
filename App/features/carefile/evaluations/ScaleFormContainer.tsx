/*
 * Provides one form for every scale that is described by an EvaluationScale: the scale supplies
 * the questionnaire, the texts and the error keys. The response hook loads, changes and saves the
 * answers. Until there is a response, a placeholder shows the loading status and offers to reload.
 */
import { useTranslation } from 'react-i18next';

import type { Routes } from '#/core/navigation/routes';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { ResponsePlaceholder } from '#/features/carefile/questionnaire/ResponsePlaceholder';
import { useNextResponse } from '#/features/carefile/useNextResponse';
import { EvaluationForm } from './EvaluationForm';
import type { EvaluationScale } from './EvaluationScale';

interface Props {
  scale: EvaluationScale;
  params: Routes['NortonForm' | 'PainadForm'];
}

/** A form that starts from the last answers and saves a new evaluation. */
export const ScaleFormContainer = ({ scale, params }: Props) => {
  const { questionnaire, startScore, title, loadingError, savingError } = scale;
  const { t } = useTranslation();
  // The route params are spread first, so the scale's own settings win if a key occurs in both.
  // The response stays undefined until loading succeeds, which is why saving checks for it before
  // validating.
  const { response, change, status, reload, canSave, save, leave } = useNextResponse({
    ...params,
    questionnaire,
    isScale: true,
    loadErrorKey: loadingError,
    saveErrorKey: savingError,
  });

  return (
    <QuestionnairePage
      patientResourceId={params.patientResourceId}
      title={t(title)}
      hasChanges={response !== undefined}
      onLeave={leave}
      canSave={canSave && response !== undefined && QuestionnaireUtil.isValidEvaluation(response)}
      onSave={save}
    >
      {response ? (
        <EvaluationForm startScore={startScore} response={response} onChange={change} />
      ) : (
        <ResponsePlaceholder status={status} reload={reload} loadErrorKey={loadingError} />
      )}
    </QuestionnairePage>
  );
};
