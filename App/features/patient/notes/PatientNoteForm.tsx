/*
 * Renders the fields of one patient note, with a delete button if the caller can delete it. It
 * holds no state of its own: the values come from the note it is given, and edits go back to the
 * caller, who must pass in the changed note for them to show.
 */
import { useTranslation } from 'react-i18next';

import { CONFIDENTIALITY_OPTIONS } from '#/foundation/codes/ConfidentialityType';
import type { PatientNoteRequest } from '#/foundation/records/PatientNote';
import { Button } from '#/ui/components/Button';
import { Dropdown } from '#/ui/forms/Dropdown';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { TextInputField } from '#/ui/forms/TextInputField';

const FOUR_LINES = 4;

interface Props {
  note: PatientNoteRequest;
  /**
   * Gets just the edited field, such as { content }, so the caller has to merge it into the note.
   */
  onNoteChanged: (fields: Partial<PatientNoteRequest>) => void;
  /** Absent for a new note. */
  onDelete?: () => void;
}

/**
 * A missing onDelete puts the focus in the text field at once and leaves out the delete button. An
 * empty choice in the dropdown is ignored, so the confidentiality can't be cleared here.
 */
export const PatientNoteForm = ({ note, onNoteChanged, onDelete }: Props) => {
  const { t } = useTranslation();
  const placeholder = t('patientFile.admin.notes.placeholder');
  return (
    <FieldScrollView>
      <TextInputField
        multiline
        autoFocus={!onDelete}
        numberOfLines={FOUR_LINES}
        aria-label={placeholder}
        placeholder={placeholder}
        value={note.content}
        onChangeText={content => onNoteChanged({ content })}
      />
      <Dropdown
        label="confidentiality.label"
        items={CONFIDENTIALITY_OPTIONS()}
        value={note.confidentiality}
        onPress={confidentiality => confidentiality && onNoteChanged({ confidentiality })}
      />
      {onDelete && <Button title={t('delete')} actionType="error" unavailableOffline onPress={onDelete} />}
    </FieldScrollView>
  );
};
