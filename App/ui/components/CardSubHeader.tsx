import { StyleSheet, Text, type TextProps } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';

/** A label above the text of a card. */
export const CardSubHeader = ({ style, ...props }: TextProps) => (
  <Text {...props} style={[styles.label, { color: useColors().secondaryText }, style]} />
);

const styles = StyleSheet.create({
  label: {
    ...Typography.fontStyleBase,
    fontWeight: '500',
    marginTop: LayoutConstants.SPACING.M,
    marginBottom: LayoutConstants.SPACING.XS,
  },
});
