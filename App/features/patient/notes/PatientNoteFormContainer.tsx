import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import { defaultPatientNoteCreateRequest, isValidNoteRequest } from '#/foundation/records/PatientNote';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { PatientNoteForm } from './PatientNoteForm';
import { usePatientNotesApi } from './usePatientNotesApi';

export const PatientNoteFormContainer = ({ route }: ScreenProps<'PatientNoteForm'>) => {
  const { patientResourceId, note } = route.params;
  const { t } = useTranslation();
  const [request, setRequest] = useState(() => defaultPatientNoteCreateRequest(patientResourceId, note));
  const { isSaving, leave, saveNote, removeNote } = usePatientNotesApi(patientResourceId, note);
  const hasChanges = !note || request.content !== note.content || request.confidentiality !== note.confidentiality;

  const askToDelete =
    note &&
    (() =>
      showDiscardChangesAlert({
        title: t('patientFile.admin.notes.deleteWarning.title'),
        message: t('patientFile.admin.notes.deleteWarning.message'),
        onConfirm: () => removeNote(note),
      }));

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={t(note ? 'patientFile.admin.notes.edit' : 'patientFile.admin.notes.add')}
      hasChanges={hasChanges}
      onLeave={leave}
      canSave={isValidNoteRequest(request)}
      isSaving={isSaving}
      onSave={() => saveNote(request)}
    >
      <PatientNoteForm note={request} submitting={isSaving} onNoteChanged={setRequest} onDelete={askToDelete} />
    </QuestionnairePage>
  );
};
