import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';

interface Props {
  /** Describes the state that is shown. */
  label: string;
  children: ReactNode;
  /** For components that need a fixed height, for example. */
  style?: StyleProp<ViewStyle>;
}

/** One state of a component, with a caption. */
export const Sample = ({ label, children, style }: Props) => (
  <View style={styles.sample}>
    <Text style={[styles.label, { color: useColors().text }]}>{label}</Text>
    <View style={style}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  sample: { marginVertical: LayoutConstants.SPACING.S },
  label: { ...Typography.fontStyleSmall, marginBottom: LayoutConstants.SPACING.XS },
});
