/*
 * Loads the latest free text anamnesis of a patient and offers the rows of AnamnesisSelector, each
 * of which navigates to a form or to the file upload. Opening the free text passes its current
 * value and a save function to the text form. What that function returns is kept in local state,
 * so the newest text is shown when the form is reopened before the next load has delivered a new
 * response.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { CREATE_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { isConnectionError } from '#/core/http/transportErrors';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import { DocumentType } from '#/foundation/codes/DocumentType';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireResponseValueHelper } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { useHasAccess } from '#/features/context/useHasAccess';
import { PatientPage } from '#/ui/components/PatientPage';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { AnamnesisSelector } from './AnamnesisSelector';
import { useFreeTextSaver } from './useFreeTextSaver';

const { ANAMNESIS_FREE_TEXT } = QuestionnaireSet;

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.CARE_FILE_ANAMNESIS, action);

/** The three forms of an anamnesis: questions, a free text, and a document. */
export const AnamnesisSelectorContainer = ({ route, navigation }: ScreenProps<'AnamnesisSelector'>) => {
  const { patientResourceId, visitResourceId } = route.params;
  const { t } = useTranslation();
  const canPerformOnline = useCanPerformOnline();
  // Passed on to the text form, so that a user without the right can still open the free text.
  const canEdit = useHasAccess(CREATE_QUESTIONNAIRE);
  const createSaver = useFreeTextSaver(patientResourceId, visitResourceId);
  /** What she has written instead of the `former` text, until it has been read again. */
  const [saved, setSaved] = useState<{ text: string; former: QuestionnaireResponse }>();
  // Reports failures itself, with the message for reading an anamnesis, before the hook gets to
  // see them.
  const load = useCallback(
    async (signal: AbortSignal) => {
      try {
        return await QuestionnaireAPI.findLatest(patientResourceId, ANAMNESIS_FREE_TEXT, signal);
      } catch (failure) {
        // An aborted request is no failure to the user, and a connection error gets no message
        // here either; anything else does.
        if (!signal.aborted && !isConnectionError(failure)) {
          showErrorResponseMessage(ErrorMessageKey.GET_ANAMNESIS, failure);
        }
        // Thrown again so that useFocusedLoad still sees a failed load and not a successful one
        // without data.
        throw failure;
      }
    },
    [patientResourceId],
  );
  const latest = useFocusedLoad(load);

  const openFreeText = (response: QuestionnaireResponse) => {
    track(AnalyticsActions.ANAMNESIS_FREE_TEXT);
    // The free text lives in the first item of the response. With an empty item list, question is
    // undefined, and so are the placeholder and the text read from it.
    const [question] = response.item;
    const read = question && QuestionnaireResponseValueHelper.getValueOfQuestionnaireItem(question);
    // Compares object identity, not content. If "A" was read and "A B" saved, reopening the same
    // response gives "A B"; once a load has delivered another object, the saved text no longer
    // matches and the text in that response counts.
    const initialValue = saved?.former === response ? saved.text : read;
    // Made anew at each opening, because the saver remembers the text shown at the start and uses
    // it to tell her changes from what others have stored.
    const saveText = createSaver(initialValue);
    navigation.navigate(Screens.TEXT_AREA_FORM, {
      patientResourceId,
      form: `${ANAMNESIS_FREE_TEXT}.${patientResourceId}`,
      header: t('anamnesisScreen.freeText'),
      placeholder: question?.text,
      initialValue,
      unavailableOffline: true,
      canEdit,
      // Stores what the saver returns and not the typed text, since the result can include
      // additions by somebody else. If saving fails, setSaved isn't reached and the rejection goes
      // on to the form.
      onSave: async text => setSaved({ text: await saveText(text), former: response }),
      errorKey: ErrorMessageKey.CREATE_ANAMNESIS,
    });
  };
  const uploadDocument = () => {
    track(AnalyticsActions.ANAMNESIS_DOCUMENT);
    navigation.navigate(Screens.UPLOAD_FILE, {
      patientResourceId,
      visitResourceId,
      documentType: DocumentType.NURSE_ANAMNESIS,
    });
  };

  // The loading state counts only while online work is possible; otherwise the rows are shown at
  // once instead of a loading indicator.
  return (
    <PatientPage patientResourceId={patientResourceId} title={t('anamnesisScreen.title')}>
      <AnamnesisSelector
        loading={latest.status === 'loading' && canPerformOnline}
        anamnesisFreeText={latest.data}
        onGordonPressed={() => navigation.navigate(Screens.GORDON_FORM, { patientResourceId, visitResourceId })}
        onFreeTextPressed={openFreeText}
        onUploadDocumentPressed={uploadDocument}
      />
    </PatientPage>
  );
};
