import { StyleSheet, View } from 'react-native';

import type { TouchMarginProps } from './TouchMargin';

/** A browser knows no `hitSlop`: this stands in the pressed element and reaches as far beyond it. */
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
