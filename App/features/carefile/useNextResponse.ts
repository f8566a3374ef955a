import { useCallback, useState } from 'react';

import { useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import type { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import type { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { mapQuestionnaire, type QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { keepChanges } from '#/ui/forms/keepChanges';
import { logFailure } from '#/ui/forms/logFailure';
import { usePersistedInput, useRestoredInput } from '#/ui/forms/usePersistedInput';
import { useSaving } from '#/ui/forms/useSaving';

interface Options {
  patientResourceId: string;
  visitResourceId?: string;
  questionnaire: QuestionnaireSet;
  loadErrorKey: ErrorMessageKey;
  saveErrorKey: ErrorMessageKey;
  onSaved?: () => void;
}

/** What is restored when the app was killed while the form was open. */
interface KeptResponse {
  edited: QuestionnaireResponse;
  /** The last answers when the nurse began. */
  original: QuestionnaireResponse;
}

/** For a form that starts from the patient's last answers and saves them as a new response. */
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
  const { save, leave } = useSaving(onSaved);
  const { data, status, reload } = useFocusedLoad(
    useCallback(
      (signal: AbortSignal) => QuestionnaireAPI.findLatest(patientResourceId, questionnaire, signal),
      [patientResourceId, questionnaire],
    ),
    { isForm: true, errorKey: loadErrorKey },
  );
  const place = { form: `${questionnaire}.${patientResourceId}` };
  const kept = useRestoredInput<KeptResponse>(place);
  const [edited, setEdited] = useState(kept?.edited);
  const [original, setOriginal] = useState(kept?.original);
  if (data && data !== original) {
    setOriginal(data);
    if (edited && original) {
      // A colleague may have answered something since. Only the answers are joined: each response has another id.
      setEdited({ ...data, ...keepChanges({ item: edited.item }, { item: original.item }, { item: data.item }) });
    }
  }
  usePersistedInput(place, (): KeptResponse | undefined => edited && original && { edited, original });
  const response = edited ?? data;

  const saveResponse = () => {
    if (!response || !author) {
      return;
    }
    const send = (authored: string) => {
      const previous = { ...response, visitResourceId };
      const next = mapQuestionnaire(previous, questionnaire, patientResourceId, author, language);
      const creation = QuestionnaireAPI.create(patientResourceId, { ...next, authored });
      return logFailure(creation, `[useNextResponse] Error creating ${questionnaire}`);
    };
    save({ answers: response.item, send, errorKey: saveErrorKey });
  };

  return {
    /** Undefined while loading, and when the server doesn't have the questionnaire. */
    response,
    change: setEdited,
    status,
    reload,
    // Not before the last answers have arrived: without them, restored input could undo a colleague's.
    canSave: status !== 'loading' && response !== undefined && author !== undefined,
    save: saveResponse,
    leave,
  };
};
