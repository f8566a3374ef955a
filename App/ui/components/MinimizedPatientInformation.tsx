import { StyleSheet, Text, View } from 'react-native';

import { useAppSelector } from '#/core/store/hooks';
import { useStoredPatient } from '#/data/patient/useStoredPatient';
import { selectActiveVisit } from '#/data/workList/visitSelectors';
import { selectPatientFromWorklist } from '#/data/workList/workListSelectors';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DateUtil } from '#/foundation/util/DateUtil';
import { SsinUtil } from '#/foundation/util/SsinUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { TestIds } from '#/ui/testIds/TestIds';
import { Age } from './Age';
import { Gender } from './Gender';

interface Props {
  patientResourceId: string;
  /** "yyyy-MM-dd". A birthday around this day is marked. Default: today. */
  visitDate?: string;
}

/** The patient's name, national number, age and gender. */
export const MinimizedPatientInformation = ({ patientResourceId, visitDate }: Props) => {
  const colors = useColors();
  const stored = useStoredPatient(patientResourceId);
  const visited = useAppSelector(state => selectActiveVisit(state)?.patient);
  const planned = useAppSelector(selectPatientFromWorklist)(patientResourceId);
  const patient = stored ?? (visited?.resourceId === patientResourceId ? visited : planned);
  if (!patient) {
    // Takes the same space, so that the icons beside it don't move.
    return <View style={styles.block} />;
  }

  const { firstName, lastName, birthDate, ssin, gender } = patient;
  const ids = TestIds.minimizedPatientInformation;
  const detail = [styles.detail, { color: colors.headerText }];
  const isBirthday = DateUtil.isBirthday(birthDate, visitDate);
  const isNearBirthday = DateUtil.hasBirthdayWithinThreeDays(birthDate, visitDate);

  return (
    <View style={styles.block}>
      <View style={styles.line}>
        <Text testID={ids.FULL_NAME} numberOfLines={1} style={[styles.name, { color: colors.headerText }]}>
          {lastName} {firstName}
        </Text>
        {(isBirthday || isNearBirthday) &&
          mapToIcon(IconType.CAKE, LayoutConstants.ICON_SIZE.XXS, isBirthday ? colors.highlightIcon : Colors.gray500)}
      </View>
      <View style={styles.line}>
        {isNotBlank(ssin) && (
          <Text testID={ids.SSIN} style={detail}>
            {SsinUtil.formatSSIN(ssin)}
          </Text>
        )}
        <Age testID={ids.AGE} date={birthDate} fullNotation style={detail} />
        <Gender gender={gender} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  block: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: LayoutConstants.SPACING.S },
  name: { ...Typography.fontStyleHeader4, fontWeight: 'bold', flexShrink: 1 },
  detail: { ...Typography.fontStyleSmall },
});
