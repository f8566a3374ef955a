import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Colors } from '#/foundation/theme/Colors';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { shadow } from '#/ui/styles/shadow';
import { useStyles } from '#/ui/styles/useStyles';
import type { ActionType } from './Button';
import { ButtonBarContext } from './ButtonBarContext';
import { Pressable } from './Pressable';

interface Props {
  actionType?: ActionType;
  icon: IconType;
  iconSize?: number;
  /** White with a coloured border and icon. */
  inverted?: boolean;
  onPress?: () => void;
  disabled?: boolean;
  testID?: string;
}

// These colours are the same in both themes.
const FILLED: Record<ActionType, string> = {
  primary: Colors.teal,
  secondary: Colors.blue500,
  warning: Colors.yellow500,
  error: Colors.red500,
};
const INVERTED: Record<ActionType, string> = { ...FILLED, secondary: Colors.petrol500 };

export const IconButton = ({
  actionType = 'primary',
  icon,
  iconSize = LayoutConstants.ICON_SIZE.SMALL,
  inverted = false,
  onPress,
  disabled = false,
  testID,
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { button } = useStyles();
  const isInBar = useContext(ButtonBarContext);
  const side = 2 * iconSize;

  return (
    <Pressable
      role="button"
      aria-label={t(`iconName.${icon}`)}
      testID={testID}
      disabled={disabled}
      onPress={() => onPress?.()}
      style={[
        styles.circle,
        { width: side, height: side, borderRadius: iconSize },
        shadow({ color: colors.shadow, x: 0, y: 5, opacity: 0.8, radius: 10, elevation: 5 }),
        isInBar && button.inBar,
        inverted
          ? { backgroundColor: Colors.white, borderWidth: 1, borderColor: INVERTED[actionType] }
          : { backgroundColor: FILLED[actionType] },
        disabled && { backgroundColor: colors.disabled },
      ]}
    >
      {mapToIcon(icon, iconSize, inverted ? INVERTED[actionType] : Colors.white)}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', marginVertical: LayoutConstants.SPACING.M },
});
