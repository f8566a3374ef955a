import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { Routes } from '#/core/navigation/routes';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { createQuestionnaireObject, type QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { Spinner } from '#/ui/components/Spinner';
import { QuestionnairePage } from '#/features/carefile/QuestionnairePage';
import { useLatestResponse } from '#/features/carefile/useLatestResponse';
import { useSaving } from '#/features/carefile/useSaving';
import { EvaluationForm } from './EvaluationForm';
import type { EvaluationScale } from './EvaluationScale';

interface Props {
  scale: EvaluationScale;
  params: Routes['NortonForm' | 'PainadForm'];
}

/** Starts from the answers of last time and stores a new evaluation. */
export const ScaleFormContainer = ({ scale, params }: Props) => {
  const { patientResourceId, visitResourceId, onSaved } = params;
  const { questionnaire, startScore, title, loadingError, savingError } = scale;
  const { t } = useTranslation();
  const profile = useAppSelector(selectUserProfile);
  const language = useAppSelector(selectUserLanguage);
  const { isSaving, save, leave } = useSaving(onSaved);
  const latest = useLatestResponse(patientResourceId, questionnaire, loadingError);
  const [edited, setEdited] = useState<QuestionnaireResponse>();
  const response = edited ?? latest.data;

  const submit = () => {
    if (!response || !profile) {
      return;
    }
    const { item, resourceId } = response;
    const send = (authored: string) => {
      const evaluation = createQuestionnaireObject(
        item,
        patientResourceId,
        questionnaire,
        profile.practitionerRole,
        language,
        visitResourceId,
        resourceId,
      );
      return QuestionnaireAPI.create(patientResourceId, { ...evaluation, authored });
    };
    save({ answers: item, send, errorKey: savingError });
  };

  const renderBody = () => {
    if (response) {
      return <EvaluationForm startScore={startScore} response={response} onChange={setEdited} />;
    }
    return latest.status === 'loading' ? (
      <Spinner />
    ) : (
      <LoadFailed message={getErrorMessage(loadingError)} onRetry={latest.reload} />
    );
  };

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={t(title)}
      hasChanges
      onLeave={leave}
      canSave={response !== undefined && profile !== undefined && QuestionnaireUtil.isValidEvaluation(response)}
      isSaving={isSaving}
      onSave={submit}
    >
      {renderBody()}
    </QuestionnairePage>
  );
};
