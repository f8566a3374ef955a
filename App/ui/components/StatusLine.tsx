import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  /** Already translated. */
  status: string;
  /** Of the dot; the word says the same to who sees no colours. */
  color: string;
  testID?: string;
}

/** A state in one word, such as "Actief". */
export const StatusLine = ({ status, color, testID }: Props) => (
  <View style={styles.line}>
    <View style={[styles.dot, { backgroundColor: color }]} />
    <Text testID={testID} style={[useStyles().text.value, styles.status]}>
      {status}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: LayoutConstants.SPACING.XS },
  dot: { width: 8, height: 8, borderRadius: 4 },
  status: { flexShrink: 1 },
});
