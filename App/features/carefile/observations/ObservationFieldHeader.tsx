/*
 * Renders the pressable heading of a collapsible field: title with unit, current value, a chevron
 * and, if given, an earlier value with its date on a second line. It holds no open state itself.
 * The parent passes isActive and changes it in response to onPress.
 */
import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import type { Observation } from '#/foundation/records/Observation';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { Pressable } from '#/ui/components/Pressable';
import { TurningChevron } from '#/ui/components/TurningChevron';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const { SPACING } = LayoutConstants;
const { TITLE, VALUE, LAST_VALUE } = TestIds.observationHeader;

interface Props {
  title: string;
  /**
   * Shown in brackets behind the title: "Weight" with "kg" becomes "Weight (kg)". If it is missing
   * or empty, the title stands alone, without empty brackets.
   */
  unit?: string;
  /** The value in the form, with its unit. */
  value?: string;
  /** Whether the field below is open. */
  isActive: boolean;
  /** An earlier value, shown for information only. */
  lastKnownValue?: Observation;
  onPress: () => void;
}

/** Opens and closes the field of one observation. */
export const ObservationFieldHeader = ({ title, unit, value, isActive, lastKnownValue, onPress }: Props) => {
  const colors = useColors();
  const { text } = useStyles();
  // The whole header is one button, so a press on the title, the value or the earlier value has
  // the same effect. aria-expanded tells screen readers what the chevron shows to the eye.
  return (
    <Pressable role="button" aria-expanded={isActive} onPress={onPress} style={styles.header}>
      <View style={styles.row}>
        <Text testID={TITLE} style={[text.value, styles.title]}>
          {unit ? `${title} (${unit})` : title}
        </Text>
        <Text testID={VALUE} numberOfLines={2} style={[text.value, styles.value]}>
          {value}
        </Text>
        <TurningChevron isExpanded={isActive} />
      </View>
      {lastKnownValue && (
        <Text testID={LAST_VALUE} style={[styles.lastValue, { color: colors.secondaryText }]}>
          {ObservationFormatter.formatWithDate(lastKnownValue)}
        </Text>
      )}
    </Pressable>
  );
};

/**
 * The title takes the width that is left, while the value may use at most half of the row. A long
 * value therefore wraps to a second line and is cut after it, instead of squeezing out the title.
 */
const styles = StyleSheet.create({
  header: { minHeight: 60, justifyContent: 'center', paddingVertical: SPACING.S },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S },
  title: { flex: 1, fontWeight: '600' },
  value: { maxWidth: '50%', fontWeight: 'bold', textAlign: 'right' },
  lastValue: { ...Typography.fontStyleSmall, fontStyle: 'italic' },
});
