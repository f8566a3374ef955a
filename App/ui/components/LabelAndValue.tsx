import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { isObject } from '#/foundation/util/isObject';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  /** Shown as "/" when undefined, and as an empty line when empty. */
  value?: ReactNode;
  testID?: string;
}

export const LabelAndValue = ({ label, labelStyle, value = LayoutConstants.EMPTY_VALUE, testID }: Props) => {
  const { text } = useStyles();
  const isElement = isObject(value);
  return (
    <View testID={testID} style={styles.block}>
      <Text style={[Typography.fontStyleBase, text.label, labelStyle]}>{label}</Text>
      {isElement ? value : <Text style={[styles.value, text.bold]}>{value}</Text>}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { paddingVertical: LayoutConstants.SPACING.XS },
  // In a browser, an empty text has no height of its own.
  value: { ...Typography.fontStyleBase, minHeight: 1.2 * Typography.fontStyleBase.fontSize },
});
