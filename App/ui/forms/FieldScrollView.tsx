import type { ReactNode, Ref } from 'react';
import { StyleSheet, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef } from 'react-native-keyboard-controller';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useStyles } from '#/ui/styles/useStyles';

export type FieldScroll = KeyboardAwareScrollViewRef;

interface Props {
  ref?: Ref<FieldScroll>;
  onScroll?: ScrollViewProps['onScroll'];
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A scroll view for fields. It scrolls the focused field above the keyboard. */
export const FieldScrollView = ({ ref, onScroll, contentStyle, children }: Props) => (
  <KeyboardAwareScrollView
    ref={ref}
    style={styles.area}
    contentContainerStyle={[useStyles().container.column, styles.content, contentStyle]}
    onScroll={onScroll}
    keyboardShouldPersistTaps="handled"
    bottomOffset={LayoutConstants.KEYBOARD_INPUT_OFFSET}
  >
    {children}
  </KeyboardAwareScrollView>
);

const styles = StyleSheet.create({
  area: { flex: 1 },
  content: { padding: LayoutConstants.SPACING.M },
});
