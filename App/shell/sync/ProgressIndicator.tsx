/*
 * Draws a spinner with the rounded percentage in its middle.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { BusyIndicator } from '#/ui/components/BusyIndicator';

/**
 * Shared by the box and the spinner, so that the centred number falls inside the ring.
 */
const SIZE = 60;

interface Props {
  /** No number is shown while it is absent or 0. */
  progressPercentage?: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * The ternary ends in `null` because `&&` would leave a bare 0 outside a `Text`. A value such as
 * 0.4 does pass and reads 0%.
 */
export const ProgressIndicator = ({ progressPercentage, style }: Props) => {
  const { text } = useColors();
  return (
    <View style={[styles.indicator, style]}>
      <BusyIndicator size={SIZE} />
      {progressPercentage ? (
        <Text style={[styles.percentage, { color: text }]}>{`${Math.round(progressPercentage)}%`}</Text>
      ) : null}
    </View>
  );
};

/**
 * The absolute position takes the number out of the layout, so the spinner doesn't shift when it
 * appears.
 */
const styles = StyleSheet.create({
  indicator: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  percentage: { ...Typography.fontStyleSmall, position: 'absolute', fontWeight: 'bold' },
});
