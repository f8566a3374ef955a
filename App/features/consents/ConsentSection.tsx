/*
 * Draws one row with three parts: the network, an optional period and the status. The texts come
 * in ready to show, so nothing is translated or formatted here. While the status is loading, a
 * spinner takes its place and the other two parts stay visible.
 */
import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { BusyIndicator } from '#/ui/components/BusyIndicator';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const ids = TestIds.consentSection;

interface Props {
  testID: string;
  /** The health network. */
  area: string;
  /**
   * If missing or empty, an empty view with the same flex takes its place, so the status still
   * sits at the end of the row.
   */
  period?: string;
  /**
   * While this is true, presence isn't shown.
   */
  isLoading: boolean;
  /** The translated status. */
  presence: string;
}

/** The status of one consent or therapeutic link. */
export const ConsentSection = ({ testID, area, period, isLoading, presence }: Props) => {
  const { item, text } = useStyles();
  return (
    <View testID={testID} style={styles.row}>
      <Text testID={ids.AREA} style={[item.subText, styles.area]}>
        {area}
      </Text>
      {period ? (
        <Text testID={ids.PERIOD} style={[text.value, styles.period]}>
          {period}
        </Text>
      ) : (
        <View style={styles.period} />
      )}
      {isLoading ? (
        <BusyIndicator testID={ids.SPINNER} size={LayoutConstants.ICON_SIZE.SMALL} />
      ) : (
        <Text testID={ids.PRESENCE} style={[text.value, text.bold, styles.presence]}>
          {presence}
        </Text>
      )}
    </View>
  );
};

/**
 * The minimum height keeps a row at 30 or more when its content is lower. The status may shrink,
 * so a long one wraps instead of pushing out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: LayoutConstants.SPACING.S, minHeight: 30 },
  // The same width in each row, to align the periods.
  area: { minWidth: '18%' },
  period: { flex: 1, textAlign: 'center' },
  presence: { textAlign: 'right', flexShrink: 1 },
});
