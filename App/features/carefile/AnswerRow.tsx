import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';

const { ICON_SIZE, SPACING, TOUCH_SIZE } = LayoutConstants;

interface Props {
  selected: boolean;
  onPress: () => void;
  testID?: string;
  children: ReactNode;
}

/** A radio button in a list of answers. */
export const AnswerRow = ({ selected, onPress, testID, children }: Props) => {
  const colors = useColors();
  return (
    <Pressable
      role="radio"
      aria-checked={selected}
      testID={testID}
      onPress={onPress}
      style={[styles.row, selected && { backgroundColor: colors.selectedBackground }]}
    >
      {children}
      <View style={styles.mark}>{selected && mapToIcon(IconType.CHECKMARK, ICON_SIZE.SMALL, colors.selectedText)}</View>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.M,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.M,
  },
  mark: { width: ICON_SIZE.SMALL, minHeight: ICON_SIZE.SMALL },
});
