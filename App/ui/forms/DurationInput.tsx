import WheelPicker, { type RenderItemProps } from '@quidone/react-native-wheel-picker';
import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import type { DurationInputProps } from './DurationInput.types';

const ROW_HEIGHT = 30;
const VISIBLE_ROWS = 5;

/** A wheel to pick a number. */
export const DurationInput = ({ value, max, onValueChanged, label }: DurationInputProps) => {
  const { primary, secondaryText } = useColors();
  const data = useMemo(() => Array.from({ length: max + 1 }, (_, number) => ({ value: number })), [max]);
  const renderItem = ({ item }: RenderItemProps<{ value: number }>) => (
    <Text
      style={[styles.row, item.value === value ? { color: primary, fontWeight: 'bold' } : { color: secondaryText }]}
    >
      {item.value}
    </Text>
  );
  return (
    <View aria-label={label}>
      <WheelPicker
        data={data}
        value={value}
        itemHeight={ROW_HEIGHT}
        visibleItemCount={VISIBLE_ROWS}
        enableScrollByTapOnItem
        renderItem={renderItem}
        onValueChanged={({ item }) => onValueChanged(item.value)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { ...Typography.fontStyleHeader3, width: 50, lineHeight: ROW_HEIGHT, textAlign: 'center' },
});
