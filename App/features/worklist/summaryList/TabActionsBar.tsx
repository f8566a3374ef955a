/*
 * Lays out a row of actions in a panel that slides in according to `visible`. Each action is drawn
 * by `TabItem`, which also deals with disabled and offline states.
 */
import { StyleSheet } from 'react-native';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { SlideUp } from '#/ui/components/SlideUp';
import { useColumnMargin } from '#/ui/styles/useColumnMargin';
import { TestIds } from '#/ui/testIds/TestIds';
import { TabItem, type ActionItem } from './TabItem';

interface Props {
  visible: boolean;
  /**
   * Labels must be unique within the bar, since each serves as React key and as part of the
   * `testID`.
   */
  items: ActionItem[];
}

const { SPACING } = LayoutConstants;
const HEIGHT = 65;

/** What can be done with the selected visits, along the bottom of their list. */
export const TabActionsBar = ({ visible, items }: Props) => {
  const { headerBackground } = useColors();
  const margin = useColumnMargin();
  return (
    <SlideUp
      isVisible={visible}
      testID={TestIds.tabActions.CONTAINER}
      style={[styles.bar, { backgroundColor: headerBackground, paddingHorizontal: SPACING.M + margin }]}
    >
      {items.map(item => (
        <TabItem key={item.label} testID={`${TestIds.tabActions.ITEM}_${item.label}`} {...item} />
      ))}
    </SlideUp>
  );
};

/**
 * Absolute, so the bar lies over the list and takes no room from it. The background spans the full
 * width, while the padding keeps the items inside the column.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    height: HEIGHT,
    flexDirection: 'row',
  },
});
