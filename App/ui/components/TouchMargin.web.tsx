import { StyleSheet, View } from 'react-native';

import type { TouchMarginProps } from './TouchMargin';

/** react-native-web ignores `hitSlop`. This child of the pressable extends beyond it by the same distance. */
export const TouchMargin = ({ hitSlop }: TouchMarginProps) => {
  if (!hitSlop) {
    return null;
  }
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof hitSlop === 'number' ? { top: hitSlop, right: hitSlop, bottom: hitSlop, left: hitSlop } : hitSlop;
  return <View style={[styles.layer, { top: -top, right: -right, bottom: -bottom, left: -left }]} />;
};

const styles = StyleSheet.create({ layer: { position: 'absolute' } });
