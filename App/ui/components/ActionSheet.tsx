/*
 * Offers a list of actions in a `BottomSheet`, which the nurse can also close without choosing. It
 * keeps no state: the owner sets `isVisible`, and both a choice and a dismissal reach it through
 * `onClose`.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';

import { Colors } from '#/foundation/theme/Colors';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { BottomSheet } from './BottomSheet';
import { Pressable } from './Pressable';

const { ICON_SIZE, SPACING } = LayoutConstants;

export interface SheetAction {
  /** Unique within the sheet. */
  label: string;
  /**
   * Called after the sheet's `onClose`, so it needn't hide the sheet itself.
   */
  onPress: () => void;
  icon?: IconType;
  testID?: string;
}

interface Props {
  isVisible: boolean;
  title?: string;
  /**
   * Shown in this order. An empty list leaves only the header.
   */
  options: SheetAction[];
  /** Must hide the sheet. */
  onClose: () => void;
  testID?: string;
}

const Option = ({ label, icon, onPress, testID }: SheetAction) => (
  <Pressable role="button" testID={testID} onPress={onPress} style={styles.option}>
    {mapToIcon(icon, ICON_SIZE.SMALL)}
    <Text style={[styles.label, { color: useColors().text }]}>{label}</Text>
  </Pressable>
);

export const ActionSheet = ({ isVisible, title, options, onClose, testID }: Props) => (
  <BottomSheet closeable isVisible={isVisible} headerTitle={title} onClose={onClose} testID={testID}>
    <ScrollView style={styles.options}>
      {options.map(option => (
        <Option
          key={option.label}
          {...option}
          onPress={() => {
            // Closed first, because the action may open another sheet or leave the screen.
            onClose();
            // Doesn't wait for a closing animation: `onClose` is called directly here, whereas the
            // close icon slides the sheet away first.
            option.onPress();
          }}
        />
      ))}
    </ScrollView>
  </BottomSheet>
);

/**
 * The list is only as high as its rows, but may shrink and scroll once the sheet reaches the
 * maximum height that `BottomSheet` sets.
 */
const styles = StyleSheet.create({
  options: { flexGrow: 0, flexShrink: 1 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.M,
    minHeight: 60,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.M,
    borderTopWidth: 1,
    borderTopColor: Colors.gray300,
  },
  label: { ...Typography.fontStyleBase, flexShrink: 1 },
});
