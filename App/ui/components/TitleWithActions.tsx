import { StyleSheet, Text, View } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { PressableIcon } from './PressableIcon';
import { Spinner } from './Spinner';
import { useAfterRender } from './useAfterRender';

const { ICON_SIZE, SPACING } = LayoutConstants;
const ACTION_SIZE = 50;

interface Props {
  headerText?: string;
  subHeaderText?: string;
  leftIcon?: IconType;
  leftAction?: () => void;
  rightIcon?: IconType;
  rightAction?: () => void;
  iconSize?: number;
  disabled?: boolean;
  unavailableOffline?: boolean;
  enabledRightIconColor?: string;
  /** The right action is running. */
  loading?: boolean;
}

/** A screen's title bar, with an action on either side. */
export const TitleWithActions = ({
  headerText,
  subHeaderText,
  leftIcon,
  leftAction,
  rightIcon,
  rightAction,
  iconSize = ICON_SIZE.SMALL,
  disabled = false,
  unavailableOffline = false,
  enabledRightIconColor,
  loading = false,
}: Props) => {
  const colors = useColors();
  const { container } = useStyles();
  const ids = TestIds.titleWithActions;
  const actRight = useAfterRender(disabled || loading ? undefined : rightAction);
  const shared = { size: iconSize, disabled, unavailableOffline };

  return (
    <View style={[styles.bar, container.bottomBorder, { backgroundColor: colors.background }]}>
      <View style={[container.column, styles.content]}>
        <Text testID={ids.TITLE} role="heading" style={[styles.title, { color: colors.text }]}>
          {headerText}
        </Text>
        {subHeaderText && (
          <Text testID={ids.SUB_TITLE} style={[styles.subtitle, { color: colors.secondaryText }]}>
            {subHeaderText}
          </Text>
        )}
        {leftIcon && leftAction && (
          <PressableIcon
            {...shared}
            testID={ids.LEFT_ICON}
            icon={leftIcon}
            color={colors.secondaryText}
            onPress={leftAction}
            style={[styles.action, styles.left]}
          />
        )}
        {loading && <Spinner size="small" style={[styles.action, styles.right]} />}
        {rightIcon && rightAction && !loading && (
          <PressableIcon
            {...shared}
            testID={ids.RIGHT_ICON}
            icon={rightIcon}
            color={enabledRightIconColor ?? colors.primary}
            onPress={actRight}
            style={[styles.action, styles.right]}
          />
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { minHeight: ACTION_SIZE },
  content: { flexGrow: 1, justifyContent: 'center', paddingVertical: SPACING.S, paddingHorizontal: ACTION_SIZE },
  title: { ...Typography.fontStyleHeader4, fontWeight: 'bold', textAlign: 'center' },
  subtitle: { ...Typography.fontStyleBase, fontWeight: 'bold', textAlign: 'center' },
  action: {
    position: 'absolute',
    width: ACTION_SIZE,
    height: ACTION_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  left: { left: 0 },
  right: { right: 0 },
});
