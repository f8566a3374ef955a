import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { HandoverEntry } from '#/data/handover/HandoverAPI';
import { usePatientPhoto } from '#/data/patient/usePatientPhoto';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DateUtil } from '#/foundation/util/DateUtil';
import { Avatar } from '#/ui/components/Avatar';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  data: HandoverEntry['patient'];
  index: number;
}

/** The heading above a patient's journal entries. */
export const HandoverPatientHeader = ({ data, index }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { patientPhoto, loading } = usePatientPhoto(data.resourceId);
  return (
    <View style={[styles.row, index > 0 && styles.next]}>
      <Avatar type="photo" avatar={patientPhoto} avatarSize="small" iconSize={ICON_SIZE.LARGE} loading={loading} />
      <View style={styles.texts}>
        <Text role="heading" style={[styles.name, { color: colors.text }]}>
          {data.firstName} {data.lastName}
        </Text>
        <Text style={[Typography.fontStyleBase, { color: colors.text }]}>
          {DateUtil.calculateAge(data.birthDate)} {t('handoverSummaryScreen.handoverCard.patientDetails.yearsOld')}
        </Text>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.S,
    marginHorizontal: SPACING.M,
    marginVertical: SPACING.S,
  },
  next: { marginTop: SPACING.XXL },
  texts: { flex: 1 },
  name: { ...Typography.fontStyleHeader4, fontWeight: 'bold' },
});
