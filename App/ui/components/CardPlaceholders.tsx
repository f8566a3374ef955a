import { StyleSheet, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { growWithText } from '#/ui/styles/growWithText';
import { Card } from './Card';
import { Pulse } from './Pulse';

const { BORDER_RADIUS, SPACING } = LayoutConstants;

const COUNT = 5;

/** Shown while a list of cards is loading. */
export const CardPlaceholders = () => {
  const bar = [styles.bar, { backgroundColor: useColors().secondaryBackground }];
  return (
    <Pulse style={styles.list}>
      {Array.from({ length: COUNT }, (_, index) => (
        <Card key={index} style={styles.card}>
          <View style={[bar, styles.title]} />
          <View style={bar} />
        </Card>
      ))}
    </Pulse>
  );
};

const styles = StyleSheet.create({
  list: { gap: SPACING.S, padding: SPACING.M, overflow: 'hidden' },
  card: { gap: SPACING.M },
  bar: { width: '80%', height: growWithText(14), borderRadius: BORDER_RADIUS.S },
  title: { width: '55%' },
});
