/*
 * Shows a code as a small rounded tag in the theme's secondary colours.
 */
import { StyleSheet, Text } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { useStyles } from '#/ui/styles/useStyles';

const { SPACING, BORDER_RADIUS } = LayoutConstants;

interface Props {
  code: string;
}

/** For intervention codes. */
export const Badge = ({ code }: Props) => {
  const colors = useColors();
  return (
    <Text
      style={[
        styles.tag,
        { backgroundColor: colors.secondaryBackground, color: colors.secondaryText },
        useStyles().worklistItem.icon,
      ]}
    >
      {code}
    </Text>
  );
};

/**
 * The shared worklist icon style follows `tag` in the style array, so it wins wherever both set
 * the same property. A change here may therefore have no effect until that style is changed as
 * well.
 */
const styles = StyleSheet.create({
  tag: {
    ...Typography.fontStyleSmall,
    borderRadius: BORDER_RADIUS.M,
    paddingHorizontal: SPACING.S,
    paddingVertical: SPACING.XS / 2,
    marginHorizontal: SPACING.XS / 2,
  },
});
