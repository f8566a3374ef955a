/*
 * Turns journal entries into text lines for a card. Documents become pressable lines, one for each
 * attached file, and other entries are shown by their title, split into label and value where it
 * has a colon.
 */
import { StyleSheet, Text } from 'react-native';

import { JournalEntryType } from '#/foundation/codes/JournalEntryType';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { CardItem } from '#/ui/components/CardItem';
import { useOpenDocument } from '#/ui/documents/useOpenDocument';
import { TestIds } from '#/ui/testIds/TestIds';

const ids = TestIds.journalEntryCard;

export const LabelledLine = ({ label, text }: { label: string; text: string }) => (
  <CardItem testID={ids.OBSERVATION_LABEL}>
    <Text style={styles.label}>{`${label}: `}</Text>
    {text}
  </CardItem>
);

/** Shows a title such as "Weight: 72 kg" as a label and a value. */
export const TitleLine = ({ title }: { title?: string }) => {
  // Only the first colon splits: "Start: 10:30" gives the label "Start", and 10:30 stays whole in
  // the text. Without a title or a colon the index is -1 and the line has no label; an empty title
  // shows the placeholder value.
  const colon = title?.indexOf(':') ?? -1;
  return title && colon >= 0 ? (
    <LabelledLine label={title.slice(0, colon)} text={title.slice(colon + 1)} />
  ) : (
    <CardItem testID={ids.OBSERVATION_LABEL}>{title || LayoutConstants.EMPTY_VALUE}</CardItem>
  );
};

interface Props {
  journalEntries: JournalEntry[];
  patientId: string;
}

/** A line for each entry, and a link for each file of a document. */
export const JournalEntryLines = ({ journalEntries, patientId }: Props) => {
  // While a file is downloading, all document lines here are disabled, and only the one with that
  // file id shows the indicator. A document can have several files, so the key joins both ids. One
  // without attachments gives no line at all.
  const { openDocument, downloadingFileId } = useOpenDocument();
  return journalEntries.map(({ id, type, title, typeProperties }) =>
    type === JournalEntryType.DOCUMENT ? (
      typeProperties?.attachmentEntryProperties?.map(({ fileId, fileName }) => (
        <CardItem
          key={`${id}/${fileId}`}
          testID={ids.DOCUMENT_URL}
          disabled={downloadingFileId !== undefined}
          showActivityIndicator={downloadingFileId === fileId}
          onPress={() => void openDocument(patientId, id, fileId, true, fileName ?? title)}
        >
          {title}
        </CardItem>
      ))
    ) : (
      <TitleLine key={id} title={title} />
    ),
  );
};

const styles = StyleSheet.create({ label: { fontWeight: '500' } });
