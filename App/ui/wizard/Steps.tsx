/*
 * Draws one column for each step, with a numbered dot and a title, and lays a single coloured dot
 * over them. That dot follows scrollXPosition, the shared value that the pager's scrolling sets:
 * divided by the screen width it gives the page as a fraction, which decides place, width and the
 * opacity of the number. The animated styles follow the scrolling by themselves, while the bold
 * title and the number in the dot change with activeStep.
 */
import { StyleSheet, Text, View } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedStyle, type SharedValue } from 'react-native-reanimated';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { useScreenWidth } from '#/ui/styles/useScreenWidth';

const { SPACING } = LayoutConstants;
const DOT_SIZE = 35;

interface Props {
  scrollXPosition: SharedValue<number>;
  /** The titles of the steps. */
  steps: readonly string[];
  /** Counts from 1. */
  activeStep: number;
}

/** The steps of a wizard. The dot of the active step moves along with the pages. */
export const Steps = ({ scrollXPosition, steps, activeStep }: Props) => {
  const colors = useColors();
  const width = useScreenWidth();
  // Must equal the width that flex gives each column, or the moving dot misses the fixed ones.
  // With 400 and four steps it is 100, and the dot starts at (100 - 35) / 2 = 32.5.
  const columnWidth = width / steps.length;
  // The number is hidden while the dot moves.
  const numberPoints = steps.flatMap((_, index) => [index, index + 0.2, index + 0.9, index + 1]);
  // Pairs with the four points of each step. From step 1 to 2 the number fades out until 0.2,
  // stays hidden until 0.9 and is back at 1. That point occurs twice, as an end and as a start,
  // with the same opacity, so nothing jumps.
  const numberOpacities = steps.flatMap(() => [1, 0, 0, 1]);

  // The dot stretches to twice its width halfway between two pages. At page 1.25 with columns of
  // 100 it is 52.5 wide and moved by 125.
  const dotStyle = useAnimatedStyle(() => {
    const page = scrollXPosition.value / width;
    return {
      width: interpolate(page % 1, [0, 0.5, 1], [DOT_SIZE, 2 * DOT_SIZE, DOT_SIZE]),
      transform: [{ translateX: page * columnWidth }],
    };
  });
  const numberStyle = useAnimatedStyle(() => ({
    opacity: interpolate(scrollXPosition.value / width, numberPoints, numberOpacities, Extrapolation.CLAMP),
  }));
  const number = [styles.number, { color: colors.primaryButtonText }];

  return (
    <View style={[styles.steps, { borderBottomColor: colors.border }]}>
      {steps.map((title, index) => (
        <View key={title} testID={`step_${index}`} style={styles.step}>
          <View style={[styles.dot, { backgroundColor: colors.secondaryBackground }]}>
            <Text style={number}>{index + 1}</Text>
          </View>
          <Text
            numberOfLines={1}
            style={[styles.title, { color: colors.text }, index === activeStep - 1 && styles.activeTitle]}
          >
            {title}
          </Text>
        </View>
      ))}
      <Animated.View
        aria-hidden
        style={[
          styles.dot,
          styles.activeDot,
          { left: (columnWidth - DOT_SIZE) / 2, backgroundColor: colors.primary },
          dotStyle,
        ]}
      >
        <Animated.Text style={[number, numberStyle]}>{activeStep}</Animated.Text>
      </Animated.View>
    </View>
  );
};

/**
 * The top of activeDot equals the vertical padding of the row, because an absolute position
 * ignores padding: change both together, or the moving dot no longer covers the fixed ones.
 */
const styles = StyleSheet.create({
  steps: { flexDirection: 'row', paddingVertical: SPACING.M, borderBottomWidth: 1 },
  step: { flex: 1, alignItems: 'center', gap: SPACING.XS },
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  activeDot: { position: 'absolute', top: SPACING.M },
  number: { ...Typography.fontStyleBase, fontWeight: 'bold' },
  title: { ...Typography.fontStyleSmall },
  activeTitle: { fontWeight: 'bold' },
});
