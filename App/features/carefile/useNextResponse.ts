import { useCallback, useState } from 'react';

import { useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import type { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { createRefusal } from '#/foundation/feedback/createRefusal';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { mapQuestionnaire, type QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { containsAll } from '#/foundation/util/containsAll';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { useHasBeenTrueFor } from '#/ui/components/useHasBeenTrueFor';
import { logFailure } from '#/ui/forms/logFailure';
import { usePersistedInput, useRestoredInput } from '#/ui/forms/usePersistedInput';
import { useSaving } from '#/ui/forms/useSaving';
import { haveSameAnswers, joinAnswers } from './questionnaire/joinAnswers';

/** Nobody judges the last answers faster. */
const READING_MS = 1000;

interface Options {
  patientResourceId: string;
  visitResourceId?: string;
  questionnaire: QuestionnaireSet;
  /** Each response is a measurement of its own, which is never mixed with somebody else's. */
  isScale?: boolean;
  loadErrorKey: ErrorMessageKey;
  saveErrorKey: ErrorMessageKey;
  onSaved?: () => void;
}

/** What is restored when the app was killed while the form was open. */
interface Entered {
  edited: QuestionnaireResponse;
  /** The latest response when the nurse began. */
  original: QuestionnaireResponse;
  /** The time of her last attempt, which the server may have stored although its answer was lost. */
  sent?: string;
}

/**
 * For a form that starts from the patient's last answers and saves them as a new response. If somebody else has answered
 * since, the nurse sees that together with her own answers, and the next attempt saves both.
 */
export const useNextResponse = ({
  patientResourceId,
  visitResourceId,
  questionnaire,
  isScale = false,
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
  const kept = useRestoredInput<Entered>(place);
  const [entered, setEntered] = useState(kept);
  usePersistedInput(place, () => entered);
  const { edited: response = data, original = data, sent }: Partial<Entered> = entered ?? {};

  const hasSeenAnswers = useHasBeenTrueFor(response !== undefined, READING_MS);

  const isOwn = ({ authored }: QuestionnaireResponse) => sent !== undefined && containsAll(authored, sent);
  /** If somebody else has answered since, shows that with her own answers over it, and returns true. */
  const joinLatest = (latest: QuestionnaireResponse): boolean => {
    if (!response || !original || isScale || isOwn(latest) || haveSameAnswers(latest.item, original.item)) {
      return false;
    }
    const item = joinAnswers(response.item, original.item, latest.item);
    setEntered({ edited: QuestionnaireUtil.clearHiddenValues({ ...latest, item }), original: latest });
    return true;
  };
  // While the phone had ended the app, for example.
  if (data && kept && entered === kept) {
    joinLatest(data);
  }

  const saveResponse = () => {
    if (!response || !original || !author) {
      return;
    }
    const send = async (authored: string) => {
      const latest = await QuestionnaireAPI.findLatest(patientResourceId, questionnaire);
      const stored = latest && isOwn(latest) ? latest : undefined;
      if (stored && haveSameAnswers(stored.item, response.item)) {
        return;
      }
      if (latest && joinLatest(latest)) {
        throw createRefusal(ErrorMessageKey.CHANGED_MEANWHILE);
      }
      setEntered({ edited: response, original: stored ?? original, sent: authored });
      const previous = { ...response, visitResourceId };
      const next = mapQuestionnaire(previous, questionnaire, patientResourceId, author, language);
      await QuestionnaireAPI.create(patientResourceId, { ...next, authored });
    };
    save({
      answers: response,
      send: authored => logFailure(send(authored), `[useNextResponse] Error creating ${questionnaire}`),
      errorKey: saveErrorKey,
    });
  };

  return {
    /** Undefined while loading, and when the server doesn't have the questionnaire. */
    response,
    change: (edit: (present: QuestionnaireResponse) => QuestionnaireResponse) =>
      setEntered(
        (present = data && { edited: data, original: data }) => present && { ...present, edited: edit(present.edited) },
      ),
    status,
    reload,
    /** The checkmark lies where she has pressed "+": a second press there must not confirm the last answers. */
    canSave: hasSeenAnswers && author !== undefined,
    save: saveResponse,
    leave,
  };
};
