/*
 * Renders a `PressableIcon` in the shared `fab` style. Callers can adjust its position through
 * `style`, which comes last, but not its colour or size.
 */
import { StyleSheet } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { useStyles } from '#/ui/styles/useStyles';
import { PressableIcon, type PressableIconProps } from './PressableIcon';

type Props = Pick<PressableIconProps, 'icon' | 'onPress' | 'style' | 'testID' | 'accessibilityLabel'>;

export const SingleActionFAB = ({ style, ...props }: Props) => (
  <PressableIcon
    {...props}
    style={[useStyles().button.fab, styles.low, style]}
    color={useColors().primaryButtonText}
    size={LayoutConstants.ICON_SIZE.SMALL}
  />
);

/**
 * Has to come after the `fab` style to replace its `bottom`.
 */
const styles = StyleSheet.create({ low: { bottom: LayoutConstants.SPACING.S } });
