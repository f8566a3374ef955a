/*
 * Draws the bar above a group of questions, with its title, whether anything in it is answered and
 * whether it is open. The owner holds the open state, and a press only asks for a change. When the
 * group opens, an effect asks the surrounding scroll view to bring the bar into view; for this it
 * remembers the previous `isExpanded` in a ref.
 */
import { useContext, useEffect, useRef, type ComponentRef } from 'react';
import { StyleSheet, Text, type View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { TurningChevron } from '#/ui/components/TurningChevron';
import { ScrollIntoViewContext } from '#/ui/forms/FieldScrollView';
import { useStyles } from '#/ui/styles/useStyles';

const { SPACING, TOUCH_SIZE } = LayoutConstants;

interface Props {
  title: string;
  /** Whether any question in the group is answered. */
  hasValue?: boolean;
  isExpanded: boolean;
  /** Without it the header can't be pressed. */
  expandOrCollapseHeader?: () => void;
  /** Whether the group is inside another one. */
  isSubHeader?: boolean;
}

export const QuestionnaireHeader = ({
  title,
  hasValue = false,
  isExpanded,
  expandOrCollapseHeader,
  isSubHeader = false,
}: Props) => {
  const colors = useColors();
  const { container } = useStyles();
  const scrollIntoView = useContext(ScrollIntoViewContext);
  const header = useRef<ComponentRef<typeof View>>(null);
  // Starts with the current value, so a bar that is already open when it mounts doesn't scroll. It
  // is a ref because updating it must not cause another render.
  const wasExpanded = useRef(isExpanded);
  // Scrolls only on the step from closed to open. If `scrollIntoView` changes while the group is
  // open, the effect runs again but does nothing.
  useEffect(() => {
    // A long group that closes above this one would move it off the screen.
    if (isExpanded && !wasExpanded.current && header.current) {
      void scrollIntoView?.(header.current);
    }
    // Must follow the comparison. Set before it, the ref would already equal the new value and the
    // bar would never scroll.
    wasExpanded.current = isExpanded;
  }, [isExpanded, scrollIntoView]);
  // The background shows whether the group is open and the left border whether it has answers, so
  // both can be seen at once.
  return (
    <Pressable
      ref={header}
      role="button"
      aria-expanded={isExpanded}
      accessible={expandOrCollapseHeader !== undefined}
      onPress={expandOrCollapseHeader}
      style={[
        container.bottomBorder,
        styles.row,
        isSubHeader && styles.subRow,
        {
          backgroundColor: isExpanded ? colors.selectedBackground : colors.background,
          borderLeftColor: hasValue ? colors.questionnaireActiveBorder : colors.questionnaireInactiveBorder,
        },
      ]}
    >
      <Text style={[styles.title, isSubHeader && styles.subTitle, { color: colors.text }]}>{title}</Text>
      <TurningChevron isExpanded={isExpanded} />
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: SPACING.M,
    paddingVertical: SPACING.S,
    borderLeftWidth: 4,
  },
  subRow: { paddingVertical: SPACING.XS, borderLeftWidth: 3 },
  title: { ...Typography.fontStyleHeader4, fontWeight: 'bold', flex: 1 },
  subTitle: { fontWeight: 'normal' },
});
