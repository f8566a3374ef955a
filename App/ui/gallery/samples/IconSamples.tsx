/*
 * Draws a table with a cell for each value of IconType, the icon above its own value as text. The
 * list is read from the type itself, so an added icon shows up without a change here.
 */
import { StyleSheet, Text, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';

export const IconSamples = () => {
  const { text } = useColors();
  return (
    <View style={styles.table}>
      {Object.values(IconType).map(type => (
        <View key={type} style={styles.cell}>
          {mapToIcon(type, undefined, text)}
          <Text numberOfLines={1} style={[Typography.fontStyleExtraSmall, { color: text }]}>
            {type}
          </Text>
        </View>
      ))}
    </View>
  );
};

/**
 * The cells have a fixed width, so long names are cut to one line instead of breaking the grid.
 */
const styles = StyleSheet.create({
  table: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: 80, alignItems: 'center', paddingVertical: 10 },
});
