/*
 * Connects the note form to the hook that saves it and to the page around it. The route decides
 * the mode: with a note in its params the screen edits that note and can delete it, without one it
 * adds a new note. Each edit goes through the hook, and the resulting note feeds both the fields
 * and the check that allows saving.
 */
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import { isValidNoteRequest } from '#/foundation/records/PatientNote';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { PatientNoteForm } from './PatientNoteForm';
import { usePatientNotesApi } from './usePatientNotesApi';

export const PatientNoteFormContainer = ({ route }: ScreenProps<'PatientNoteForm'>) => {
  const { patientResourceId, note: stored } = route.params;
  const { t } = useTranslation();
  const { note, change, hasChanges, leave, saveNote, removeNote } = usePatientNotesApi(patientResourceId, stored);

  // Stays undefined for a new note, which also tells the form that the note is new.
  const askToDelete =
    stored &&
    (() =>
      showDiscardChangesAlert({
        title: t('patientFile.admin.notes.deleteWarning.title'),
        message: t('patientFile.admin.notes.deleteWarning.message'),
        onConfirm: () => removeNote(stored),
      }));

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={t(stored ? 'patientFile.admin.notes.edit' : 'patientFile.admin.notes.add')}
      hasChanges={hasChanges}
      onLeave={leave}
      canSave={isValidNoteRequest(note)}
      onSave={saveNote}
    >
      <PatientNoteForm note={note} onNoteChanged={change} onDelete={askToDelete} />
    </QuestionnairePage>
  );
};
