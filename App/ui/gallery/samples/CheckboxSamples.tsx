/*
 * Shows square and round checkboxes in both states, and a disabled one. One flag drives the first
 * four, so pressing any of them flips them all.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { Checkbox } from '#/ui/components/Checkbox';

export const CheckboxSamples = () => {
  const [checked, setChecked] = useState(true);
  // The icon and the handler are the same for all; each checkbox adds its own label, shape and
  // state. With `checked` true, "Square" and "Round" are checked and the two others aren't; a
  // press swaps them. "Disabled" stays checked, as it doesn't read the flag.
  const shared = { icon: IconType.CHECKMARK, onPress: () => setChecked(!checked) };
  return (
    <View style={styles.row}>
      <Checkbox {...shared} accessibilityLabel="Square" checked={checked} />
      <Checkbox {...shared} accessibilityLabel="Other square" checked={!checked} />
      <Checkbox {...shared} accessibilityLabel="Round" type="circle" checked={checked} />
      <Checkbox {...shared} accessibilityLabel="Other round" type="circle" checked={!checked} />
      <Checkbox {...shared} accessibilityLabel="Disabled" disabled checked />
    </View>
  );
};

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 40, padding: 15 } });
