import { useState } from 'react';

import { useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import type { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import type { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { mapQuestionnaire, type QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { useLatestResponse } from './useLatestResponse';
import { useSaving } from './useSaving';

interface Options {
  patientResourceId: string;
  visitResourceId?: string;
  questionnaire: QuestionnaireSet;
  loadErrorKey: ErrorMessageKey;
  saveErrorKey: ErrorMessageKey;
  onSaved?: () => void;
}

/** For a form that starts from the patient's last answers to a questionnaire and stores them as new ones. */
export const useNextResponse = ({
  patientResourceId,
  visitResourceId,
  questionnaire,
  loadErrorKey,
  saveErrorKey,
  onSaved,
}: Options) => {
  const author = useAppSelector(selectUserProfile)?.practitionerRole;
  const language = useAppSelector(selectUserLanguage);
  const { isSaving, save, leave } = useSaving(onSaved);
  const { data, status, reload } = useLatestResponse(patientResourceId, questionnaire, loadErrorKey);
  const [edited, setEdited] = useState<QuestionnaireResponse>();
  const response = edited ?? data;

  const saveResponse = () => {
    if (!response || !author) {
      return;
    }
    const send = (authored: string) => {
      const previous = { ...response, visitResourceId };
      const next = mapQuestionnaire(previous, questionnaire, patientResourceId, author, language);
      return QuestionnaireAPI.create(patientResourceId, { ...next, authored });
    };
    save({ answers: response.item, send, errorKey: saveErrorKey });
  };

  return {
    /** Absent until the last answers are there. */
    response,
    change: setEdited,
    isLoading: status === 'loading',
    reload,
    canSave: response !== undefined && author !== undefined,
    isSaving,
    save: saveResponse,
    leave,
  };
};
