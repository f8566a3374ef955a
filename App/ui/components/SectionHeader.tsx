/*
 * Renders a coloured bar with a heading and, if both `icon` and `iconAction` are given, a button
 * at its right end. The button's label and test ID are derived from those of the section.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { growWithText } from '#/ui/styles/growWithText';
import { TestIds } from '#/ui/testIds/TestIds';
import { PressableIcon } from './PressableIcon';

const { SPACING, TOUCH_SIZE } = LayoutConstants;
const DEFAULT_ICON_SIZE = 15;
/**
 * The least height of the row, but the fixed height of the button. A label that wraps can make the
 * row taller, and the button then stays centred in it.
 */
const HEIGHT = growWithText(36);

interface Props {
  label?: string;
  backgroundColor?: string;
  icon?: IconType;
  /** Without it, the icon is hidden. */
  iconAction?: () => void;
  iconSize?: number;
  testID?: string;
}

export const SectionHeader = ({
  label = '',
  backgroundColor,
  icon,
  iconAction,
  iconSize = DEFAULT_ICON_SIZE,
  testID,
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  // If the icon's name were "Add" and the label "Wounds", the button would be announced as "Add:
  // Wounds".
  return (
    <View testID={testID} style={[styles.row, { backgroundColor: backgroundColor ?? colors.sectionHeaderBackground }]}>
      <Text role="heading" style={[styles.label, { color: colors.text }]}>
        {label}
      </Text>
      {icon && iconAction && (
        <PressableIcon
          icon={icon}
          size={iconSize}
          color={colors.text}
          onPress={iconAction}
          // Includes the section's label, because a screen can have several of these buttons.
          accessibilityLabel={`${t(`iconName.${icon}`)}: ${label}`}
          testID={`${testID ?? ''}.${TestIds.sectionHeader.ACTION}`}
          style={styles.action}
        />
      )}
    </View>
  );
};

/**
 * `flexShrink` makes a long label wrap instead of pushing the button out of the row. There is no
 * padding on the right, because the button's box is wider than its icon.
 */
const styles = StyleSheet.create({
  row: {
    width: '100%',
    minHeight: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: SPACING.M,
  },
  label: { ...Typography.fontStyleBase, fontWeight: '500', flexShrink: 1, paddingVertical: SPACING.XS },
  action: { width: TOUCH_SIZE, height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
});
