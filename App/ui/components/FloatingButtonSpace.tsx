import { StyleSheet, View } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';
import { useFabPadding } from '#/ui/styles/useFabPadding';

/** A bar below a list on a narrow screen, for the floating button: over the list, it would cover controls. */
export const FloatingButtonSpace = () => {
  const { border } = useColors();
  return useFabPadding() ? null : <View style={[styles.space, { borderTopColor: border }]} />;
};

// As high as the button and the space around it.
const styles = StyleSheet.create({ space: { height: 76, borderTopWidth: 1 } });
