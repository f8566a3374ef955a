/*
 * Renders an icon as a button and extends its touch area where the box is smaller than
 * `TOUCH_SIZE`. The box is measured from the flattened style, or else from the icon, and the
 * difference becomes the `hitSlop`. A press passes through `useOnlinePress` to `handlePress`,
 * which calls `onPress` directly or leaves that to the discard alert.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';

import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { Pressable } from './Pressable';
import { useCanPerformOnline } from './useCanPerformOnline';
import { useOnlinePress } from './useOnlinePress';

export interface PressableIconProps {
  icon: IconType;
  size?: number;
  color?: string;
  /** Used while disabled or unavailable offline. Default: the theme's disabled colour. */
  disabledColor?: string;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Asks for confirmation before `onPress` is called. */
  shouldTriggerDiscardChangesAlert?: boolean;
  /**
   * The title and the message are used only with `shouldTriggerDiscardChangesAlert`.
   */
  discardAlertTitle?: string;
  discardAlertMessage?: string;
  unavailableOffline?: boolean;
  testID?: string;
  /** Default: the icon's name. */
  accessibilityLabel?: string;
}

/** Returns how far the touch area extends beyond the box: no more than it must, or it would overlap its neighbours. */
const getTouchMargin = (iconSize: number, boxSize?: DimensionValue): number =>
  Math.max(0, (LayoutConstants.TOUCH_SIZE - (typeof boxSize === 'number' ? boxSize : iconSize)) / 2);

export const PressableIcon = ({
  icon,
  size = LayoutConstants.ICON_SIZE.REGULAR,
  color,
  disabledColor,
  onPress,
  disabled = false,
  style,
  shouldTriggerDiscardChangesAlert = false,
  discardAlertTitle,
  discardAlertMessage,
  unavailableOffline = false,
  testID,
  accessibilityLabel,
}: PressableIconProps) => {
  const { t } = useTranslation();
  const colors = useColors();
  // The hook comes first: after `unavailableOffline &&` it would be skipped in some renders, which
  // React forbids.
  const isUnavailable = !useCanPerformOnline() && unavailableOffline;

  // Only a number counts as a box size: with '50%' or nothing, the icon's size is used. If
  // `TOUCH_SIZE` were 44, an icon of 24 without a box would get 10 on each side, and a box of 60
  // would get 0.
  const { width, height } = StyleSheet.flatten(style) ?? {};
  const [horizontal, vertical] = [getTouchMargin(size, width), getTouchMargin(size, height)];

  const handlePress = () => {
    if (shouldTriggerDiscardChangesAlert) {
      showDiscardChangesAlert({ title: discardAlertTitle, message: discardAlertMessage, onConfirm: onPress });
    } else {
      onPress();
    }
  };

  // Being offline changes the icon's colour but doesn't set `disabled`, so a press still reaches
  // the handler from `useOnlinePress`.
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel ?? t(`iconName.${icon}`)}
      testID={testID}
      style={style}
      disabled={disabled}
      hitSlop={{ left: horizontal, right: horizontal, top: vertical, bottom: vertical }}
      onPress={useOnlinePress(unavailableOffline, handlePress)}
    >
      {mapToIcon(icon, size, disabled || isUnavailable ? (disabledColor ?? colors.disabled) : color)}
    </Pressable>
  );
};
