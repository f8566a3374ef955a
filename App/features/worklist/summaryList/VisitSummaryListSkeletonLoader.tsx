/*
 * Draws pulsing grey shapes in place of the visit list while its first visits load. The rows take
 * their height and the width of the patient column from the real row, so that little moves when
 * the visits arrive.
 */
import { StyleSheet, View } from 'react-native';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Pulse } from '#/ui/components/Pulse';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { PATIENT_WIDTH, ROW_HEIGHT } from './WorkListItem';

const { ICON_SIZE, SPACING } = LayoutConstants;
/**
 * The rows never change order, so their indexes can serve as keys.
 */
const ROWS = Array.from({ length: 7 }, (_, index) => index);

interface Props {
  /** Whether the visits will be grouped by part of the day. */
  hasSections: boolean;
}

export const VisitSummaryListSkeletonLoader = ({ hasSections }: Props) => {
  const colors = useColors();
  const { container } = useStyles();
  // The colour depends on the theme, so it is made while rendering and can't be part of the static
  // styles.
  const fill = { backgroundColor: colors.secondaryBackground };
  return (
    <Pulse testID={TestIds.skeletonLoader.VISIT_SUMMARY_LIST} style={[container.column, styles.list]}>
      {hasSections && <SectionHeader />}
      {ROWS.map(row => (
        <View key={row} style={[styles.row, { borderBottomColor: colors.border }]}>
          <View style={styles.patient}>
            <View style={[styles.photo, fill]} />
            <View style={[styles.bar, styles.age, fill]} />
          </View>
          <View style={styles.content}>
            <View style={[styles.bar, styles.name, fill]} />
            <View style={[styles.bar, styles.address, fill]} />
            <View style={[styles.bar, styles.codes, fill]} />
          </View>
        </View>
      ))}
    </Pulse>
  );
};

/**
 * Seven rows of 88 are 616 high; `overflow` cuts off what doesn't fit the screen. The 4 in
 * `paddingLeft` equals `LEFT_BORDER` of the real row, which isn't exported, so change both
 * together. The height is fixed here, whereas a real row may grow.
 */
const styles = StyleSheet.create({
  list: { flex: 1, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    gap: SPACING.S,
    height: ROW_HEIGHT,
    paddingVertical: SPACING.S,
    paddingLeft: SPACING.XS + 4,
    borderBottomWidth: 1,
  },
  patient: { width: PATIENT_WIDTH, alignItems: 'center', gap: SPACING.S },
  photo: { width: ICON_SIZE.LARGE, height: ICON_SIZE.LARGE, borderRadius: ICON_SIZE.LARGE / 2 },
  content: { flex: 1, gap: SPACING.S, paddingTop: 3 },
  bar: { height: 14, borderRadius: LayoutConstants.BORDER_RADIUS.S },
  age: { width: 36 },
  name: { width: '55%' },
  address: { width: '75%' },
  codes: { width: '35%', height: 20 },
});
