import { useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { CREATE_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { mapQuestionnaire, type QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { Spinner } from '#/ui/components/Spinner';
import { TestIds } from '#/ui/testIds/TestIds';
import { PatientContext } from '#/features/context/PatientContext';
import { QuestionnairePage } from '#/features/carefile/QuestionnairePage';
import { useLatestResponse } from '#/features/carefile/useLatestResponse';
import { useSaving } from '#/features/carefile/useSaving';
import { QuestionnaireForm } from './QuestionnaireForm';

const { GORDON } = QuestionnaireSet;

/** The anamnesis by Gordon's patterns: starts from the last one and stores a new one. */
export const GordonFormContainer = ({ route }: ScreenProps<'GordonForm'>) => {
  const { patientResourceId, visitResourceId } = route.params;
  const { t } = useTranslation();
  const profile = useAppSelector(selectUserProfile);
  const language = useAppSelector(selectUserLanguage);
  const canEdit = AccessRightUtil.hasAccess(useContext(PatientContext).accessRights, CREATE_QUESTIONNAIRE);
  const { isSaving, save, leave } = useSaving();
  const latest = useLatestResponse(patientResourceId, GORDON, ErrorMessageKey.GET_ANAMNESIS);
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
      const anamnesis = mapQuestionnaire(previous, GORDON, patientResourceId, profile.practitionerRole, language);
      return QuestionnaireAPI.create(patientResourceId, { ...anamnesis, authored });
    };
    save({ answers: response.item, send, errorKey: ErrorMessageKey.CREATE_ANAMNESIS });
  };

  const renderBody = () => {
    if (response) {
      return <QuestionnaireForm questionnaire={response} onChange={setEdited} />;
    }
    return latest.status === 'loading' ? (
      <Spinner testID={TestIds.anamnesis.SPINNER} />
    ) : (
      <LoadFailed message={getErrorMessage(ErrorMessageKey.GET_ANAMNESIS)} onRetry={latest.reload} />
    );
  };

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={t('anamnesisScreen.gordon')}
      hasChanges={canEdit}
      onLeave={leave}
      canSave={response !== undefined && profile !== undefined}
      isSaving={isSaving}
      onSave={canEdit ? submit : undefined}
      unavailableOffline={false}
    >
      {renderBody()}
    </QuestionnairePage>
  );
};
