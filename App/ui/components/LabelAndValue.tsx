import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  /** Left out, it shows as "/"; an empty one gives an empty line. */
  value?: ReactNode;
  testID?: string;
}

export const LabelAndValue = ({ label, labelStyle, value = LayoutConstants.EMPTY_VALUE, testID }: Props) => {
  const { text } = useStyles();
  const isElement = typeof value === 'object' && value !== null;
  return (
    <View testID={testID} style={styles.block}>
      <Text style={[Typography.fontStyleBase, text.label, labelStyle]}>{label}</Text>
      {isElement ? value : <Text style={[styles.value, text.bold]}>{value}</Text>}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { paddingVertical: LayoutConstants.SPACING.XS },
  // A browser gives an empty text no height.
  value: { ...Typography.fontStyleBase, minHeight: 1.2 * Typography.fontStyleBase.fontSize },
});
