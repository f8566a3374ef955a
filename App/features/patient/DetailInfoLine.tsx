/*
 * Draws a labelled row with text lines, optional children, action icons and an arrow. The number
 * of actions decides who handles a press. With exactly one, the outer `ButtonOrView` gets the
 * callback and the icon is a plain view; with several, the row has no callback and each visible
 * icon is a button of its own.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { ButtonOrView } from '#/ui/components/ButtonOrView';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { TestIds } from '#/ui/testIds/TestIds';

const { ICON_SIZE, SPACING, TOUCH_AREA, TOUCH_SIZE } = LayoutConstants;

export interface DetailInfoAction {
  /** Without it no icon is shown, but a press on the line can still run the action. */
  icon?: IconType;
  iconColor?: string;
  onPress: () => void;
}

interface Props {
  label: string;
  /**
   * Only adds an asterisk to the label on screen, "Name" becoming "Name *". The accessibility
   * labels of the icons keep the plain label.
   */
  required?: boolean;
  /** One line each. Empty ones are skipped. */
  values?: (string | undefined)[];
  /** A single action makes the whole line pressable. */
  actions?: DetailInfoAction[];
  /**
   * The arrow is drawn without a handler of its own, so it reacts to a press only through the
   * line's single action.
   */
  showArrow?: boolean;
  /**
   * Appended to the id of each part. The values of one line therefore share an id, and so do its
   * icons.
   */
  testID?: string;
  children?: ReactNode;
}

export const DetailInfoLine = ({
  label,
  required = false,
  values = [],
  actions = [],
  showArrow = false,
  testID = '',
  children,
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const ids = TestIds.detailInfoLine;
  // The count includes actions without an icon, so such an action can be run only if it is the
  // sole one. With none or several, `onlyAction` is undefined and the row gets no `onPress`.
  const [onlyAction] = actions.length === 1 ? actions : [];

  return (
    <ButtonOrView
      testID={`${ids.TOUCHABLE}${testID}`}
      onPress={onlyAction?.onPress}
      style={[styles.line, { borderBottomColor: colors.border }]}
    >
      <View style={styles.text}>
        <Text testID={`${ids.LABEL}${testID}`} style={[styles.label, { color: colors.secondaryText }]}>
          {required ? `${label} *` : label}
        </Text>
        {values.filter(Boolean).map((value, index) => (
          <Text key={index} testID={`${ids.VALUE}${testID}`} style={[styles.value, { color: colors.text }]}>
            {value}
          </Text>
        ))}
        {children}
      </View>
      {actions.map(({ icon, iconColor = colors.primary, onPress }, index) => {
        if (!icon) {
          return null;
        }
        // The row already handles the press for a single action. A button inside it would be a
        // second target for the same callback.
        return onlyAction ? (
          <View key={index} testID={`${ids.ACTION}${testID}`} style={styles.action}>
            {mapToIcon(icon, ICON_SIZE.REGULAR, iconColor)}
          </View>
        ) : (
          <PressableIcon
            key={index}
            testID={`${ids.ACTION}${testID}`}
            icon={icon}
            size={ICON_SIZE.REGULAR}
            color={iconColor}
            // Several lines may have the same icon: the label tells screen readers which is which.
            accessibilityLabel={`${t(`iconName.${icon}`)}: ${label}`}
            style={styles.action}
            onPress={onPress}
          />
        );
      })}
      {showArrow && mapToIcon(IconType.CHEVRON_RIGHT, ICON_SIZE.REGULAR, colors.secondaryText)}
    </ButtonOrView>
  );
};

/**
 * The horizontal margin of `action` is negative if the touch size exceeds the icon's: sizes of 24
 * and 44, for example, would give -10 on either side.
 */
const styles = StyleSheet.create({
  line: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.L,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.M,
    borderBottomWidth: 1,
  },
  text: { flex: 1 },
  label: { ...Typography.fontStyleBase },
  value: { ...Typography.fontStyleHeader4 },
  action: {
    ...TOUCH_AREA,
    // Aligns the icon with those of other screens, regardless of the larger touch area.
    marginHorizontal: (ICON_SIZE.REGULAR - TOUCH_SIZE) / 2,
  },
});
