/*
 * Shows a patient's notes as a scrolling list, or a placeholder when there are none. Each row has
 * the text, the registration date and a lock, which is open for confidentiality C6 and closed for
 * the others.
 */
import { useTranslation } from 'react-i18next';
import { FlatList } from 'react-native';

import { ConfidentialityType } from '#/foundation/codes/ConfidentialityType';
import type { PatientNote } from '#/foundation/records/PatientNote';
import { IconType } from '#/foundation/theme/IconType';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { useStyles } from '#/ui/styles/useStyles';
import { RecordItem } from './RecordItem';

interface Props {
  notes: PatientNote[];
  loading: boolean;
  /** Without it the notes can only be read. */
  onOpenNote?: (note: PatientNote) => void;
}

export const PatientNoteOverview = ({ notes, loading, onOpenNote }: Props) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  // Also true before the first notes have arrived, so the placeholder is told whether they are
  // still loading. Notes that are already there stay visible during a reload.
  if (notes.length === 0) {
    return <ListEmptyComponent loading={loading} icon={IconType.NOTE} label={t('patientFile.admin.notes.listEmpty')} />;
  }
  // Without onOpenNote the rows get no onPress either, which makes RecordItem show the whole text.
  return (
    <FlatList
      data={notes}
      keyExtractor={({ resourceId }) => resourceId}
      renderItem={({ item }) => (
        <RecordItem
          value={item.content}
          description={DateFormatter.formatToStandardDate(item.registrationDate)}
          leftIcon={item.confidentiality === ConfidentialityType.C6 ? IconType.UNLOCK : IconType.LOCK}
          onPress={onOpenNote && (() => onOpenNote(item))}
        />
      )}
      // Lets the keyboard scroll the list even if nothing in it can be pressed.
      tabIndex={0}
      contentContainerStyle={container.column}
    />
  );
};
