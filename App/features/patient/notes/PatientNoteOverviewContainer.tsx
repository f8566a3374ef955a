/*
 * Loads the notes of the patient in the route, page by page, and shows them under a title with an
 * add button. The access rights decide whether that button appears and whether a note can be
 * opened. A failed load replaces the list by a message with a retry, and both adding and opening
 * lead to the same form screen.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';

import { CREATE_PATIENT_NOTES, UPDATE_PATIENT_NOTES } from '#/core/accessRights/accessRightLists';
import { doPagedCall } from '#/core/http/APIService';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { PatientNoteAPI } from '#/data/patient/PatientNoteAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { PatientNote } from '#/foundation/records/PatientNote';
import { IconType } from '#/foundation/theme/IconType';
import { useHasAccess } from '#/features/context/useHasAccess';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { PatientPage } from '#/ui/components/PatientPage';
import { ReloadedData } from '#/ui/components/ReloadedData';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useConnection } from '#/ui/components/useConnection';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { PatientNoteOverview } from './PatientNoteOverview';

/** The notes that nurses leave for each other about a patient. */
export const PatientNoteOverviewContainer = ({ route, navigation }: ScreenProps<'PatientNoteOverview'>) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  const { doWhenOnline } = useConnection();
  // The two rights are separate: a nurse with only the first one can add notes, but just read
  // those that exist.
  const canAdd = useHasAccess(CREATE_PATIENT_NOTES);
  const canChange = useHasAccess(UPDATE_PATIENT_NOTES);
  // Stays the same function until the patient changes, so that a mere render doesn't hand
  // useFocusedLoad a new loader.
  const load = useCallback(
    async (signal: AbortSignal) => {
      try {
        return await doPagedCall(page => PatientNoteAPI.findAll(patientResourceId, page, signal));
      } catch (failure) {
        // An aborted request wasn't a failure of the server, so the nurse gets no message about
        // it.
        if (!signal.aborted) {
          showErrorMessage({ errorKey: ErrorMessageKey.GET_PATIENT_NOTE });
        }
        // Without this the load would end normally with undefined, as if it had succeeded.
        throw failure;
      }
    },
    [patientResourceId],
  );
  const notes = useFocusedLoad(load);

  // Without a note the form opens for a new one. The add button therefore calls this through a
  // function without arguments, so that nothing it passes can be taken for a note.
  const openForm = (note?: PatientNote) =>
    doWhenOnline(() => navigation.navigate(Screens.PATIENT_NOTE_FORM, { patientResourceId, note }));

  return (
    <PatientPage patientResourceId={patientResourceId}>
      <TitleWithActions
        headerText={t('patientFile.admin.notes.title')}
        rightIcon={IconType.ADD}
        rightAction={canAdd ? () => openForm() : undefined}
      />
      {notes.status === 'failed' ? (
        <LoadFailed message={getErrorMessage(ErrorMessageKey.GET_PATIENT_NOTE)} onRetry={notes.reload} />
      ) : (
        <ReloadedData source={notes}>
          <PatientNoteOverview
            notes={notes.data ?? []}
            loading={notes.status === 'loading'}
            onOpenNote={canChange ? openForm : undefined}
          />
        </ReloadedData>
      )}
    </PatientPage>
  );
};
