import { useContext, useState } from 'react';

import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { CREATE_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import type { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { mapQuestionnaire, type QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { Spinner } from '#/ui/components/Spinner';
import { PatientContext } from '#/features/context/PatientContext';
import { QuestionnairePage } from '#/features/carefile/QuestionnairePage';
import { useLatestResponse } from '#/features/carefile/useLatestResponse';
import { useSaving } from '#/features/carefile/useSaving';
import { QuestionnaireForm } from './QuestionnaireForm';

interface Props {
  patientResourceId: string;
  visitResourceId?: string;
  questionnaire: QuestionnaireSet;
  title: string;
  loadErrorKey: ErrorMessageKey;
  saveErrorKey: ErrorMessageKey;
  spinnerTestID: string;
}

/** A questionnaire that starts from the patient's last answers and stores new ones. */
export const LatestResponseForm = ({
  patientResourceId,
  visitResourceId,
  questionnaire,
  title,
  loadErrorKey,
  saveErrorKey,
  spinnerTestID,
}: Props) => {
  const profile = useAppSelector(selectUserProfile);
  const language = useAppSelector(selectUserLanguage);
  const canEdit = AccessRightUtil.hasAccess(useContext(PatientContext).accessRights, CREATE_QUESTIONNAIRE);
  const { isSaving, save, leave } = useSaving();
  const latest = useLatestResponse(patientResourceId, questionnaire, loadErrorKey);
  const [edited, setEdited] = useState<QuestionnaireResponse>();
  const response = edited ?? latest.data;

  const submit = () => {
    if (!response || !profile) {
      return;
    }
    if (!QuestionnaireUtil.isValid(response.item)) {
      showErrorMessage({ errorKey: ErrorMessageKey.INVALID_QUESTIONNAIRE });
      return;
    }
    const send = (authored: string) => {
      const previous = { ...response, visitResourceId };
      const next = mapQuestionnaire(previous, questionnaire, patientResourceId, profile.practitionerRole, language);
      return QuestionnaireAPI.create(patientResourceId, { ...next, authored });
    };
    save({ answers: response.item, send, errorKey: saveErrorKey });
  };

  const renderBody = () => {
    if (response) {
      return <QuestionnaireForm questionnaire={response} onChange={setEdited} />;
    }
    return latest.status === 'loading' ? (
      <Spinner testID={spinnerTestID} />
    ) : (
      <LoadFailed message={getErrorMessage(loadErrorKey)} onRetry={latest.reload} />
    );
  };

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={title}
      hasChanges={canEdit}
      onLeave={() => leave()}
      canSave={response !== undefined && profile !== undefined}
      isSaving={isSaving}
      onSave={canEdit ? submit : undefined}
      unavailableOffline={false}
    >
      {renderBody()}
    </QuestionnairePage>
  );
};
