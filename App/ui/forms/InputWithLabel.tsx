import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  label?: string;
  required?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

export const InputWithLabel = ({
  label,
  required = false,
  style,
  textStyle,
  containerStyle,
  testID = '',
  children,
}: Props) => {
  const { inputField } = useStyles();
  const { secondaryText } = useColors();
  return (
    <View collapsable={false} style={[styles.block, style]}>
      {label && (
        <Text testID={testID} style={[inputField.text, styles.label, { color: secondaryText }, textStyle]}>
          {required ? `${label}*` : label}
        </Text>
      )}
      <View style={containerStyle}>{children}</View>
    </View>
  );
};

const styles = StyleSheet.create({
  block: { marginVertical: LayoutConstants.SPACING.S },
  label: { fontWeight: 'bold', marginBottom: LayoutConstants.SPACING.XS },
});
