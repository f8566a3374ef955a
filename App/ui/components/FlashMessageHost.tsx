import { createRef, useRef, type ComponentRef, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Toast, { type ToastConfigParams } from 'react-native-toast-message';

import { hideFlashMessage } from '#/device/flashMessages';
import type { FlashMessage } from '#/device/flashMessages.types';
import { Colors } from '#/foundation/theme/Colors';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { announced } from './announced';
import { HEADER_HEIGHT } from './HeaderFrame';
import { Pressable } from './Pressable';

const { SPACING, BORDER_RADIUS, BORDER_WIDTH } = LayoutConstants;
/** A finger that moves further doesn't press. */
const SWIPE_DISTANCE = 24;

type Params = ToastConfigParams<Pick<FlashMessage, 'onPress'>>;

/** The shown message, if pressing it does nothing but hide it. */
const passiveMessage = createRef<ComponentRef<typeof View>>();

const FlashMessageView = ({ type, text1, text2, isVisible, props: { onPress } }: Params) => {
  // The colours are the same in the dark theme.
  const { background, borderLeft, text } = Colors.alert[type as FlashMessage['type']];
  const start = useRef<{ pageX: number; pageY: number }>(undefined);
  return (
    <View ref={onPress ? undefined : passiveMessage} style={[styles.place, !onPress && styles.passive]}>
      <Pressable
        {...announced}
        // A hidden message stays in the page.
        tabIndex={isVisible ? 0 : -1}
        // The library takes each touch that moves by more than 2 dp for a swipe.
        cancelable={false}
        // A swipe may end anywhere.
        pressRetentionOffset={1000}
        onPressIn={({ nativeEvent }) => {
          start.current = nativeEvent;
        }}
        onPress={({ nativeEvent: end }) => {
          hideFlashMessage();
          const { current: begin } = start;
          start.current = undefined;
          // A key and a screen reader tell no place.
          const isSwipe = begin && end && Math.hypot(end.pageX - begin.pageX, end.pageY - begin.pageY) > SWIPE_DISTANCE;
          if (!isSwipe) {
            onPress?.();
          }
        }}
        style={[styles.message, { backgroundColor: background, borderLeftColor: borderLeft }]}
      >
        <Text style={[styles.text, { color: text }]}>{text1}</Text>
        <Text style={[styles.text, { color: text }]}>{text2}</Text>
      </Pressable>
    </View>
  );
};

const renderMessage = (params: Params) => <FlashMessageView {...params} />;
const TOAST_CONFIG: Record<FlashMessage['type'] | 'success', (params: Params) => ReactNode> = {
  // Until the first message, the library has an invisible one of its own in the page.
  success: () => null,
  danger: renderMessage,
  warning: renderMessage,
  info: renderMessage,
};

interface Props {
  /** Height of the banners above the header. */
  bannerHeight?: number;
}

/** Hides a message unless pressing it leads somewhere. */
export const hidePassiveMessage = (): void => {
  if (passiveMessage.current) {
    hideFlashMessage();
  }
};

/** Hides a message without an action when it is touched. The touch itself reaches the control below. */
export const hideTouchedMessage = (x: number, y: number): void =>
  passiveMessage.current?.measureInWindow((left, top, width, height) => {
    if (x >= left && x <= left + width && y >= top && y <= top + height) {
      hideFlashMessage();
    }
  });

/**
 * Rendered once at the root, after everything else, so that messages appear on top. They leave the header free: the
 * nurse still sees whose record is open, and can go back.
 */
export const FlashMessageHost = ({ bannerHeight = 0 }: Props) => (
  <Toast
    config={TOAST_CONFIG}
    topOffset={useSafeAreaInsets().top + bannerHeight + HEADER_HEIGHT + SPACING.S}
    swipeable={false}
  />
);

const styles = StyleSheet.create({
  place: { width: '95%' },
  passive: { pointerEvents: 'none' },
  message: {
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.L,
    borderRadius: BORDER_RADIUS.S,
    borderLeftWidth: BORDER_WIDTH.M,
  },
  text: { ...Typography.fontStyleBase },
});
