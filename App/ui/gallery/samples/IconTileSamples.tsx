/*
 * Shows the icon tile in its default color and in two colors taken from the theme. Those come from
 * the useColors hook rather than from constants, so they have to be read inside the component and
 * not at module level.
 */
import { StyleSheet, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { IconTile } from '#/ui/components/IconTile';

export const IconTileSamples = () => {
  const { medication, woundCare } = useColors();
  return (
    <View style={styles.row}>
      <IconTile icon={IconType.TASK} />
      <IconTile icon={IconType.MEDICATION} color={medication} />
      <IconTile icon={IconType.WOUNDCARE} color={woundCare} />
    </View>
  );
};

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: LayoutConstants.SPACING.S } });
