import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  /** Already translated. */
  status: string;
  /** Colour of the dot. */
  color: string;
}

/** A status, such as "Actief", after a coloured dot. */
export const StatusLine = ({ status, color }: Props) => (
  <View style={styles.line}>
    <View style={[styles.dot, { backgroundColor: color }]} />
    <Text style={[useStyles().text.value, styles.status]}>{status}</Text>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: LayoutConstants.SPACING.XS },
  dot: { width: 8, height: 8, borderRadius: 4 },
  status: { flexShrink: 1 },
});
