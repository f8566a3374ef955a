import { StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Toast, { type ToastConfigParams } from 'react-native-toast-message';

import type { FlashMessage } from '#/device/flashMessages.types';
import { Colors } from '#/foundation/theme/Colors';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { HEADER_HEIGHT } from './HeaderFrame';
import { Pressable } from './Pressable';

const { SPACING, BORDER_RADIUS, BORDER_WIDTH } = LayoutConstants;

const FlashMessageView = ({ type, text1, text2, onPress }: ToastConfigParams<undefined>) => {
  // The look is the same in the dark theme.
  const { background, borderLeft, text } = Colors.alert[type as FlashMessage['type']];
  return (
    <Pressable
      role="alert"
      onPress={onPress}
      style={[styles.message, { backgroundColor: background, borderLeftColor: borderLeft }]}
    >
      <Text style={[styles.text, { color: text }]}>{text1}</Text>
      <Text style={[styles.text, { color: text }]}>{text2}</Text>
    </Pressable>
  );
};

const draw = (params: ToastConfigParams<undefined>) => <FlashMessageView {...params} />;
const LOOKS: Record<FlashMessage['type'], typeof draw> = { danger: draw, warning: draw, info: draw };

interface Props {
  /** Of the notices over the header. */
  bannerHeight?: number;
}

/**
 * Stands once at the root, after all else, so that messages lie on top; but not on the header: the nurse still sees
 * whose record is open, and can go back.
 */
export const FlashMessageHost = ({ bannerHeight = 0 }: Props) => (
  <Toast config={LOOKS} topOffset={useSafeAreaInsets().top + bannerHeight + HEADER_HEIGHT + SPACING.S} />
);

const styles = StyleSheet.create({
  message: {
    width: '95%',
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.L,
    borderRadius: BORDER_RADIUS.S,
    borderLeftWidth: BORDER_WIDTH.M,
  },
  text: { ...Typography.fontStyleBase },
});
