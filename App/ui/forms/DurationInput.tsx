import WheelPicker, { type RenderItemProps } from '@quidone/react-native-wheel-picker';
import { useCallback, useMemo, useState } from 'react';
import { PixelRatio, StyleSheet, Text, View } from 'react-native';

import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import type { DurationInputProps } from './DurationInput.types';

const ROW_HEIGHT = 30;
const VISIBLE_ROWS = 5;

/** A wheel to pick a number. */
export const DurationInput = ({ value, max, onValueChanged, label }: DurationInputProps) => {
  const { primary, secondaryText } = useColors();
  // While the wheel turns, a new value would turn it back.
  const [settled, setSettled] = useState(value);
  const data = useMemo(() => Array.from({ length: max + 1 }, (_, number) => ({ value: number })), [max]);
  // Stable, so that the rows don't render again while the wheel turns.
  const renderItem = useCallback(
    ({ item }: RenderItemProps<{ value: number }>) => (
      <Text
        style={[
          styles.row,
          // Android multiplies it by the size of its letters.
          { lineHeight: ROW_HEIGHT / PixelRatio.getFontScale() },
          item.value === settled ? { color: primary, fontWeight: 'bold' } : { color: secondaryText },
        ]}
      >
        {item.value}
      </Text>
    ),
    [settled, primary, secondaryText],
  );
  return (
    <View aria-label={label}>
      <WheelPicker
        data={data}
        value={settled}
        itemHeight={ROW_HEIGHT}
        visibleItemCount={VISIBLE_ROWS}
        enableScrollByTapOnItem
        renderItem={renderItem}
        onValueChanging={({ item }) => onValueChanged(item.value)}
        onValueChanged={({ item }) => setSettled(item.value)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { ...Typography.fontStyleHeader3, minWidth: 50, textAlign: 'center' },
});
