/*
 * Offers one button that selects or unselects everything and, unless hidden, one that closes the
 * bar. It holds no selection of its own: the parent passes `allSelected` and changes it through
 * the callbacks.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  /**
   * Decides both the text and the action of the first button, so the two can't disagree. With some
   * but not all visits selected it should be false, and the button then selects the rest.
   */
  allSelected: boolean;
  /**
   * Leaves the closing to the parent; `onClose` must be passed all the same.
   */
  hideCloseButton?: boolean;
  onSelectAll: () => void;
  onUnselectAll: () => void;
  onClose: () => void;
}

const { SPACING, TOUCH_SIZE } = LayoutConstants;

/** The bar above a list in which several visits can be selected. */
export const MultiSelect = ({ allSelected, hideCloseButton = false, onSelectAll, onUnselectAll, onClose }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { container } = useStyles();
  const text = [styles.text, { color: colors.primary }];
  return (
    <View
      testID={TestIds.multiSelect.CONTAINER}
      style={[container.column, styles.bar, { backgroundColor: colors.background }]}
    >
      <Pressable
        testID={TestIds.multiSelect.SELECT_ALL_BUTTON}
        role="button"
        onPress={allSelected ? onUnselectAll : onSelectAll}
        style={styles.button}
      >
        <Text style={text}>{t(allSelected ? 'multiSelect.unselectAll' : 'multiSelect.selectAll')}</Text>
      </Pressable>
      {!hideCloseButton && (
        <Pressable testID={TestIds.multiSelect.CLOSE_BUTTON} role="button" onPress={onClose} style={styles.button}>
          <Text style={text}>{t('multiSelect.close')}</Text>
        </Pressable>
      )}
    </View>
  );
};

/**
 * `space-between` puts the buttons at opposite edges; without the close button, the first stays at
 * the start. `minHeight` keeps each button tall enough to touch.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { minHeight: TOUCH_SIZE, justifyContent: 'center', paddingHorizontal: SPACING.M },
  text: { ...Typography.fontStyleBase, fontWeight: 'bold' },
});
