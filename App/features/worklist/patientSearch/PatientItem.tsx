/*
 * Renders one patient as a row: the name in bold, with age, gender and birth date below it. It
 * handles no presses itself; the search list wraps it in its own pressable.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Patient } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { Age } from '#/ui/components/Age';
import { Gender } from '#/ui/components/Gender';
import { useStyles } from '#/ui/styles/useStyles';

const { SPACING } = LayoutConstants;

/** Shows enough to tell patients of the same name apart. */
export const PatientItem = ({ patient }: { patient: Patient }) => {
  const { item } = useStyles();
  const { lastName, firstName, birthDate, gender, archived } = patient;
  // The disabled style is for archived patients and covers the text block, not the row around it.
  // When `archived` is falsy, React Native skips that entry of the style array.
  return (
    <View style={[item.item, styles.row]}>
      <View style={[item.text, archived && item.disabled]}>
        <Text style={[item.mainText, styles.name]}>
          {lastName} {firstName}
        </Text>
        <View style={styles.line}>
          <Age date={birthDate} />
          <Gender gender={gender} />
          <Text style={item.subText}>{DateFormatter.formatToStandardDate(birthDate)}</Text>
        </View>
      </View>
    </View>
  );
};

/**
 * `minHeight` rather than a fixed height lets the row grow when the text needs more room.
 */
const styles = StyleSheet.create({
  row: { minHeight: 60, paddingVertical: SPACING.S, paddingHorizontal: SPACING.M },
  name: { fontWeight: 'bold' },
  line: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S },
});
