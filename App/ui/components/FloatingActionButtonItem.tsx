import { Animated, StyleSheet, Text, View, type ViewProps } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { TestIds } from '#/ui/testIds/TestIds';
import { BarePressable } from './BarePressable';
import { TouchMargin } from './TouchMargin';
import { alignItemsMap, type FloatingPosition } from './floatingPosition';

const { FAB, ICON_SIZE, SPACING } = LayoutConstants;

/** Other props are passed to the bubble around the title. */
export interface FloatingAction extends ViewProps {
  title: string;
  icon: IconType;
  onPress?: () => void;
  titleColor?: string;
  actionButtonColor?: string;
  actionButtonSize?: number;
  iconSize?: number;
  iconColor?: string;
  /** Space between the round button and the title. */
  spaceBetween?: number;
}

interface Props extends FloatingAction {
  index: number;
  /** 0 while the menu is closed, 1 when it is open. */
  anim: Animated.Value;
  activeOpacity?: number;
  /** Diameter of the main button, with which the round button is aligned. */
  parentSize: number;
  position: FloatingPosition;
  verticalOrientation: 'up' | 'down';
  /** Space below each item. */
  spacing?: number;
  offsetX?: number;
}

const SLIDE_DISTANCE = 40;
const RIPPLE = { color: 'rgba(255,255,255,0.75)', borderless: true };

/** An action of the menu: a round button with its title beside it. */
export const FloatingActionButtonItem = ({
  title,
  icon,
  onPress,
  titleColor,
  actionButtonColor,
  actionButtonSize = ICON_SIZE.LARGE,
  iconSize = ICON_SIZE.REGULAR,
  iconColor,
  spaceBetween = SPACING.M,
  index,
  anim,
  activeOpacity = 0.85,
  parentSize,
  position,
  verticalOrientation,
  spacing = SPACING.L,
  offsetX = FAB.OFFSET,
  style,
  ...bubble
}: Props) => {
  const colors = useColors();
  const start = verticalOrientation === 'up' ? SLIDE_DISTANCE : -SLIDE_DISTANCE;
  const translateY = anim.interpolate({ inputRange: [0, 1], outputRange: [start, 0] });
  const edge = offsetX + (parentSize - actionButtonSize) / 2;

  return (
    <Animated.View
      style={[
        styles.item,
        {
          height: actionButtonSize,
          marginBottom: spacing,
          marginHorizontal: edge,
          alignItems: alignItemsMap[position],
          opacity: anim,
          transform: [{ translateY }],
        },
      ]}
    >
      <BarePressable
        role="button"
        testID={`${TestIds.fab.ACTION}.${title}`}
        onPress={onPress}
        hitSlop={spacing / 2}
        android_ripple={RIPPLE}
        style={({ pressed }) => [
          styles.pressArea,
          { gap: spaceBetween, opacity: pressed ? activeOpacity : 1 },
          position === 'left' ? styles.fromLeft : styles.fromRight,
        ]}
      >
        <TouchMargin hitSlop={spacing / 2} />
        <View
          testID={`floating_action_button_${index}`}
          style={[
            styles.circle,
            {
              width: actionButtonSize,
              height: actionButtonSize,
              borderRadius: actionButtonSize / 2,
              backgroundColor: actionButtonColor ?? colors.background,
            },
          ]}
        >
          {mapToIcon(icon, iconSize, iconColor ?? colors.text)}
        </View>
        <View {...bubble} style={[styles.bubble, { backgroundColor: colors.background }, style]}>
          <Text numberOfLines={1} allowFontScaling={false} style={[styles.title, { color: titleColor ?? colors.text }]}>
            {title}
          </Text>
        </View>
      </BarePressable>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  item: { pointerEvents: 'box-none' },
  pressArea: { alignItems: 'center', maxWidth: '100%' },
  fromLeft: { flexDirection: 'row' },
  fromRight: { flexDirection: 'row-reverse' },
  circle: { alignItems: 'center', justifyContent: 'center' },
  bubble: {
    flexShrink: 1,
    paddingVertical: SPACING.XXS,
    paddingHorizontal: SPACING.XS,
    borderRadius: 3,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#eee',
  },
  title: { ...Typography.fontStyleBase },
});
