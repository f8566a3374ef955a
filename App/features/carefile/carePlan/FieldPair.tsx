import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';

/** Two short fields that belong together, side by side. */
export const FieldPair = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {Children.map(children, field => (
      <View style={styles.half}>{field}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  // Keeps the fields aligned when one label takes two lines.
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: LayoutConstants.SPACING.L },
  half: { flex: 1 },
});
