/*
 * Renders one entry of the wound journal from top to bottom: date, divider, photos, findings. An
 * entry combines a record with observations and a record with a photo, and either can be missing.
 * Each part is then left out on its own, while the divider stays.
 */
import { StyleSheet, Text, View } from 'react-native';

import { JournalEntryType } from '#/foundation/codes/JournalEntryType';
import { ObservationSet } from '#/foundation/codes/ObservationSet';
import type { WoundJournalEntry } from '#/foundation/records/JournalEntry';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { Divider } from '#/ui/components/Divider';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { AttachmentPreview } from '#/features/documents/AttachmentPreview';

const { SPACING } = LayoutConstants;

interface Props {
  patientId: string;
  journalEntry: WoundJournalEntry;
  testID: string;
}

/** What a nurse found on a wound on one day, with its photos. */
export const WoundEvaluationDetails = ({ patientId, journalEntry, testID }: Props) => {
  const { text } = useStyles();
  const { photo, observations } = journalEntry;
  // The observations come first; the photo's date counts only for an entry that has no
  // observations.
  const date = (observations ?? photo)?.actionDate;
  const ids = TestIds.woundEvaluation;
  // Shared by all photos of the entry, which differ only in their fileId. Without a photo the id
  // is undefined, but then no preview is rendered that would use it.
  const document = { patientResourceId: patientId, resourceId: photo?.id };
  // Both conditions must hold: an observation from another set is dropped, and so is a journal
  // entry of another type. Without observations the list is empty and no text follows the photos.
  const findings = (observations?.journalEntries ?? []).filter(
    ({ type, typeProperties }) =>
      type === JournalEntryType.OBSERVATION && typeProperties?.observationSetType === ObservationSet.WOUND,
  );
  // An attachment without a file name gets one made from its id, so "a1" becomes "a1.jpeg".
  return (
    <View testID={testID} style={styles.evaluation}>
      {date && (
        <Text testID={ids.ACTION_DATE} style={[text.value, text.bold]}>
          {DateFormatter.formatToReadableDateTime(DateUtil.newDate(date))}
        </Text>
      )}
      <Divider />
      {photo?.typeProperties?.attachmentEntryProperties?.map(({ fileId, fileName = `${fileId}.jpeg` }) => (
        <AttachmentPreview
          key={fileId}
          testID={`${testID}${TestIds.avatar.PHOTO}`}
          frameTestID={ids.PHOTO}
          document={document}
          attachment={{ fileId, fileName }}
          style={styles.photo}
        />
      ))}
      {findings.map(({ id, title }) => (
        <Text key={id} testID={ids.EVALUATION} style={[text.value, styles.finding]}>
          {title}
        </Text>
      ))}
    </View>
  );
};

/**
 * The photo's size doesn't depend on the image, so the findings below don't move when it appears.
 */
const styles = StyleSheet.create({
  evaluation: { alignItems: 'center', gap: SPACING.S, padding: SPACING.M },
  photo: { width: '75%', height: 200 },
  finding: { textAlign: 'center' },
});
