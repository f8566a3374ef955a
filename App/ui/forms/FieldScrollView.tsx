import {
  createContext,
  useCallback,
  useImperativeHandle,
  useRef,
  type ComponentRef,
  type ReactNode,
  type Ref,
} from 'react';
import { StyleSheet, type StyleProp, type View, type ViewStyle } from 'react-native';
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef } from 'react-native-keyboard-controller';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useStyles } from '#/ui/styles/useStyles';

export type FieldScroll = KeyboardAwareScrollViewRef;

const { SPACING, KEYBOARD_INPUT_OFFSET } = LayoutConstants;

type Measurable = Pick<ComponentRef<typeof View>, 'measureInWindow'>;

const measure = (element: Measurable) =>
  new Promise<{ top: number; bottom: number }>(resolve =>
    element.measureInWindow((_left, top, _width, height) => resolve({ top, bottom: top + height })),
  );

/** Scrolls until the whole element is visible. Undefined outside a `FieldScrollView`. */
export const ScrollIntoViewContext = createContext<((element: Measurable) => Promise<void>) | undefined>(undefined);

interface Props {
  ref?: Ref<FieldScroll>;
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A scroll view for fields. It scrolls the focused field above the keyboard. */
export const FieldScrollView = ({ ref, contentStyle, children }: Props) => {
  const { container } = useStyles();
  const scroll = useRef<FieldScroll>(null);
  useImperativeHandle(ref, () => scroll.current!, []);
  const scrollIntoView = useCallback(async (element: Measurable) => {
    const [area, content] = [scroll.current?.getNativeScrollRef(), scroll.current?.getInnerViewRef()];
    if (!area || !content) {
      return;
    }
    const [visible, all, place] = await Promise.all([area, content, element].map(measure));
    // Negative if its top is above the visible part.
    const hidden = Math.min(Math.max(0, place!.bottom + SPACING.S - visible!.bottom), place!.top - visible!.top);
    if (hidden !== 0) {
      // At once, because typing on would stop an animation.
      scroll.current?.scrollTo({ y: visible!.top - all!.top + hidden, animated: false });
    }
  }, []);

  return (
    <KeyboardAwareScrollView
      ref={scroll}
      style={styles.area}
      contentContainerStyle={[container.column, styles.content, contentStyle]}
      keyboardShouldPersistTaps="handled"
      bottomOffset={KEYBOARD_INPUT_OFFSET}
      // Otherwise a message below the field would be hidden again.
      disableScrollOnKeyboardHide
    >
      <ScrollIntoViewContext value={scrollIntoView}>{children}</ScrollIntoViewContext>
    </KeyboardAwareScrollView>
  );
};

const styles = StyleSheet.create({
  area: { flex: 1 },
  content: { padding: SPACING.M },
});
