import { StyleSheet, View } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';

const { BORDER_RADIUS, ICON_SIZE } = LayoutConstants;

interface Props {
  icon: IconType;
  color?: string;
}

/** An icon on a rounded square, for the start of a row. */
export const IconTile = ({ icon, color }: Props) => (
  <View style={[styles.tile, { backgroundColor: useColors().cardBackground }]}>
    {mapToIcon(icon, ICON_SIZE.SMALL, color)}
  </View>
);

const styles = StyleSheet.create({
  tile: {
    width: ICON_SIZE.LARGE,
    height: ICON_SIZE.LARGE,
    borderRadius: BORDER_RADIUS.M,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
