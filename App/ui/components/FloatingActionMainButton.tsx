import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';

import { Colors } from '#/foundation/theme/Colors';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { shadow } from '#/ui/styles/shadow';
import { BarePressable } from './BarePressable';
import type { FloatingPosition } from './floatingPosition';

export interface MainButtonPresses {
  /** Called on every press, before the menu opens or closes. */
  onPress?: () => void;
  onPressIn?: () => void;
  onPressOut?: () => void;
  onLongPress?: () => void;
}

interface Props extends MainButtonPresses {
  testID: string;
  /** 0 while the menu is closed, 1 when it is open. */
  anim: Animated.Value;
  position: FloatingPosition;
  /** Distance from the edge of the screen. */
  offsetX?: number;
  zIndex?: number;
  size: number;
  activeOpacity?: number;
  buttonColor: string;
  degrees: number;
  icon: IconType;
  /** Undefined without a menu. */
  isExpanded?: boolean;
}

const RIPPLE = { color: 'rgba(255,255,255,0.75)', borderless: true };

export const FloatingActionMainButton = ({
  testID,
  anim,
  position,
  offsetX = LayoutConstants.FAB.OFFSET,
  zIndex,
  size,
  activeOpacity = 0.2,
  buttonColor,
  degrees,
  icon,
  isExpanded,
  ...presses
}: Props) => {
  const { t } = useTranslation();
  const circle = { width: size, height: size, borderRadius: size / 2 };
  const rotate = anim.interpolate({ inputRange: [0, 1], outputRange: ['0deg', `${degrees}deg`] });

  return (
    <View style={[styles.base, circle, { zIndex }, position !== 'center' && { marginHorizontal: offsetX }]}>
      <BarePressable
        {...presses}
        role="button"
        aria-label={t(`iconName.${icon}`)}
        aria-expanded={isExpanded}
        testID={testID}
        android_ripple={RIPPLE}
        style={({ pressed }) => [
          styles.button,
          circle,
          { backgroundColor: buttonColor, opacity: pressed ? activeOpacity : 1 },
        ]}
      >
        <Animated.View style={{ transform: [{ rotate }] }}>
          {mapToIcon(icon, LayoutConstants.ICON_SIZE.REGULAR, useColors().primaryButtonText)}
        </Animated.View>
      </BarePressable>
    </View>
  );
};

const styles = StyleSheet.create({
  base: {
    backgroundColor: Colors.white,
    ...shadow({ color: Colors.black, x: 0, y: 5, opacity: 0.35, radius: 3, elevation: 5 }),
  },
  button: { alignItems: 'center', justifyContent: 'center' },
});
