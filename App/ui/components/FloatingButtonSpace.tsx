import { StyleSheet, View } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';
import { useIsLandscape } from '#/ui/styles/useIsLandscape';
import { useScreenWidth } from '#/ui/styles/useScreenWidth';

/**
 * Stands below a list with a floating button: the list ends above the button, which would otherwise cover its controls.
 * In landscape, the rows end beside the button: see `useFabPadding`.
 */
export const FloatingButtonSpace = () => {
  const { border } = useColors();
  const width = useScreenWidth();
  // As wide as the screen, also on a page with a narrower column.
  return useIsLandscape() ? null : <View style={[styles.space, { width, borderTopColor: border }]} />;
};

const styles = StyleSheet.create({ space: { height: 96, alignSelf: 'center', borderTopWidth: 1 } });
