/*
 * Shows a row of badges, one for each of three codes, which also serve as keys.
 */
import { StyleSheet, View } from 'react-native';

import { Badge } from '#/ui/components/Badge';

export const BadgeSamples = () => (
  <View style={styles.row}>
    {['WZ', 'INJ', 'TOI'].map(code => (
      <Badge key={code} code={code} />
    ))}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
