import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';

interface Props {
  label?: string;
  /** Shown instead of the label, such as a spinner while the next page loads. */
  children?: ReactNode;
  testID?: string;
}

export const ListEnd = ({ label, children, testID }: Props) => {
  const color = useColors().secondaryText;
  return (
    <View style={styles.footer}>
      {children ?? (
        <Text testID={testID} style={[styles.label, { color }]}>
          {label}
        </Text>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  footer: { alignItems: 'center', justifyContent: 'center', padding: LayoutConstants.SPACING.L },
  label: { ...Typography.fontStyleSmall, textAlign: 'center' },
});
