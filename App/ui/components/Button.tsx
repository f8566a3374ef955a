import { useContext } from 'react';
import {
  PixelRatio,
  StyleSheet,
  Text,
  View,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { BusyIndicator } from './BusyIndicator';
import { ButtonBarContext } from './ButtonBarContext';
import { Pressable } from './Pressable';
import { useAfterRender } from './useAfterRender';
import { useCanPerformOnline } from './useCanPerformOnline';
import { useOnlinePress } from './useOnlinePress';

export type ActionType = 'primary' | 'secondary' | 'warning' | 'error';

export interface ButtonProps {
  /** Already translated. */
  title: string;
  actionType?: ActionType;
  /** "flexible" is as wide as its content or as `containerStyle` makes it. */
  styleType?: 'normal' | 'fullWidth' | 'flexible';
  iconRight?: IconType;
  onPress?: () => void;
  disabled?: boolean;
  loading?: boolean;
  unavailableOffline?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
  onLayout?: (event: LayoutChangeEvent) => void;
}

export const Button = ({
  title,
  actionType = 'primary',
  styleType = 'normal',
  iconRight,
  onPress,
  disabled = false,
  loading = false,
  unavailableOffline = false,
  containerStyle,
  textStyle,
  testID,
  onLayout,
}: ButtonProps) => {
  const colors = useColors();
  const { button } = useStyles();
  const isInBar = useContext(ButtonBarContext);
  // In a bar, larger letters need the icon's room.
  const showsIcon = iconRight && !(isInBar && PixelRatio.getFontScale() > 1.15);
  const isDisabled = disabled || loading;
  const isUnavailable = !useCanPerformOnline() && unavailableOffline;
  const widths = { normal: button.normalWidth, fullWidth: button.fullWidth, flexible: styles.flexible };

  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-busy={loading}
      testID={testID}
      disabled={isDisabled}
      onPress={useAfterRender(useOnlinePress(unavailableOffline, isDisabled ? undefined : onPress))}
      onLayout={onLayout}
      style={[
        button.general,
        widths[styleType],
        button[actionType],
        isInBar && button.inBar,
        containerStyle,
        (disabled || isUnavailable) && { backgroundColor: colors.disabled },
      ]}
    >
      {loading ? (
        <BusyIndicator color={colors.primaryButtonText} />
      ) : (
        <>
          <Text
            testID={`${testID ?? ''}${TestIds.button.title}`}
            style={[styles.title, { color: colors.primaryButtonText }, textStyle]}
          >
            {title}
          </Text>
          {showsIcon && (
            <View style={styles.icon}>
              {mapToIcon(iconRight, LayoutConstants.ICON_SIZE.XS, colors.primaryButtonText)}
            </View>
          )}
        </>
      )}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  flexible: { paddingHorizontal: LayoutConstants.SPACING.M },
  title: { ...Typography.fontStyleBase, fontWeight: 'bold', textAlign: 'center', flexShrink: 1 },
  icon: { marginLeft: LayoutConstants.SPACING.S },
});
