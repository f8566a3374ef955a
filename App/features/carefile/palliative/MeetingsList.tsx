import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { Meeting } from '#/foundation/records/Meeting';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { MeetingUtil } from '#/foundation/util/MeetingUtil';
import { Accordion } from '#/ui/components/Accordion';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { PatientRecordItemHeader } from '#/ui/components/PatientRecordItemHeader';
import { TestIds } from '#/ui/testIds/TestIds';

const { SPACING } = LayoutConstants;

interface Props {
  meetings: Meeting[];
}

const formatDate = ({ period }: Meeting) => DateFormatter.formatToStandardDate(period?.startDate);

/** What was discussed about the patient, when and with whom. */
export const MeetingsList = ({ meetings }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  return (
    <Accordion
      items={meetings}
      opensOne
      // Meetings have no id: the accordion falls back on their index.
      getKey={() => undefined}
      renderHeader={(meeting, isExpanded) => (
        <View style={[styles.header, isExpanded && { backgroundColor: colors.selectedBackground }]}>
          <PatientRecordItemHeader
            title={meeting.reasonCodeText}
            description={formatDate(meeting)}
            isExpanded={isExpanded}
            noInnerMargin
          />
        </View>
      )}
      renderContent={meeting => (
        <View testID={TestIds.meetings.CONTENT} style={styles.content}>
          <LabelAndValue label={t('date')} value={formatDate(meeting)} />
          <LabelAndValue
            label={t('patientRecord.meetings.present')}
            value={MeetingUtil.getParticipantsString(meeting)}
          />
        </View>
      )}
    />
  );
};

const styles = StyleSheet.create({
  header: { paddingLeft: SPACING.S },
  content: { paddingHorizontal: SPACING.M, paddingBottom: SPACING.M },
});
