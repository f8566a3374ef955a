/*
 * Lays out three tab labels in a row of equal widths, the first in the text colour and the others
 * in the secondary one. The last title is much longer than the others, to show a label with little
 * room.
 */
import { StyleSheet, View } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';
import { TabBarLabel } from '#/ui/components/TabBarLabel';
import { useStyles } from '#/ui/styles/useStyles';

export const TabBarLabelSamples = () => {
  const { text, secondaryText } = useColors();
  return (
    <View style={[useStyles().tabBar.container, styles.bar]}>
      {['Gepland', 'Uitgevoerd', 'Geannuleerd en verplaatst'].map((title, index) => (
        <View key={title} style={styles.tab}>
          <TabBarLabel title={title} color={index === 0 ? text : secondaryText} />
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  tab: { flex: 1, paddingHorizontal: 5 },
});
