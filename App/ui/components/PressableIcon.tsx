import { useTranslation } from 'react-i18next';
import { StyleSheet, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';

import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import { showOfflineWarning } from '#/foundation/feedback/messages';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { Pressable } from './Pressable';
import { useCanPerformOnline } from './useCanPerformOnline';

export interface PressableIconProps {
  icon: IconType;
  size?: number;
  color?: string;
  /** While disabled or unavailable offline; the theme's disabled colour when none is given. */
  disabledColor?: string;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Ask before running `onPress`. */
  shouldTriggerDiscardChangesAlert?: boolean;
  discardAlertTitle?: string;
  discardAlertMessage?: string;
  unavailableOffline?: boolean;
  testID?: string;
  /** What a screen reader says, where the icon's usual name would mislead. */
  accessibilityLabel?: string;
}

const TOUCH_MARGIN = 20;

/** The touch area reaches this far beyond the icon. A box around the icon is part of that, or neighbours would suffer. */
const getTouchMargin = (iconSize: number, boxSize?: DimensionValue): number =>
  typeof boxSize === 'number' ? Math.max(0, TOUCH_MARGIN - (boxSize - iconSize) / 2) : TOUCH_MARGIN;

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
  const isUnavailable = !useCanPerformOnline() && unavailableOffline;

  const { width, height } = StyleSheet.flatten(style) ?? {};
  const [besides, above] = [getTouchMargin(size, width), getTouchMargin(size, height)];

  const handlePress = () => {
    if (isUnavailable) {
      showOfflineWarning();
    } else if (shouldTriggerDiscardChangesAlert) {
      showDiscardChangesAlert({ title: discardAlertTitle, message: discardAlertMessage, onConfirm: onPress });
    } else {
      onPress();
    }
  };

  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel ?? t(`iconName.${icon}`)}
      testID={testID}
      style={style}
      disabled={disabled}
      hitSlop={{ left: besides, right: besides, top: above, bottom: above }}
      onPress={handlePress}
    >
      {mapToIcon(icon, size, disabled || isUnavailable ? (disabledColor ?? colors.disabled) : color)}
    </Pressable>
  );
};
