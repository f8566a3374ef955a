/*
 * Draws a person icon in a filled circle, as a button if `onPress` is given and otherwise as a
 * plain view at half opacity. Both branches share the circle's style and the icon's size, which
 * are computed first. The circle's colour depends on this component's own look at the connection,
 * while `PressableIcon` gets `unavailableOffline` to handle the icon and the press.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { PressableIcon } from './PressableIcon';

interface Props {
  backgroundColor?: string;
  /** Diameter. */
  size?: number;
  onPress?: () => void;
  disabled?: boolean;
  unavailableOffline?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export const PersonIconCircle = ({
  backgroundColor,
  size = LayoutConstants.ICON_SIZE.REGULAR,
  onPress,
  disabled = false,
  unavailableOffline = false,
  style,
  testID,
}: Props) => {
  const colors = useColors();
  const isUnavailable = useAppSelector(state => unavailableOffline && !selectCanPerformOnline(state));
  // `style` comes last, so a caller can override the size or colour of the circle. The icon still
  // follows `size`.
  const circleStyle = [
    styles.circle,
    {
      width: size,
      height: size,
      borderRadius: size / 2,
      backgroundColor: isUnavailable ? colors.disabled : (backgroundColor ?? colors.primary),
    },
    style,
  ];
  // The icon takes two thirds of the diameter: a circle of 48 gets an icon of 32.
  const iconSize = size / 1.5;

  // Without `onPress` it is no button, and screen readers shouldn't announce one.
  if (!onPress) {
    return (
      <View testID={testID} style={[circleStyle, styles.idle]}>
        {mapToIcon(IconType.PERSON, iconSize, colors.background)}
      </View>
    );
  }
  return (
    <PressableIcon
      icon={IconType.PERSON}
      size={iconSize}
      color={colors.background}
      disabledColor={colors.background}
      onPress={onPress}
      disabled={disabled}
      unavailableOffline={unavailableOffline}
      style={circleStyle}
      testID={testID}
    />
  );
};

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  idle: { opacity: 0.5 },
});
