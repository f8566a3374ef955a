import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { navigationRef } from '#/core/navigation/NavigationService';
import { reportUserActivity } from '#/device/userActivity';
import { isFeedbackLocked } from '#/foundation/feedback/feedbackLock';
import { isSaving } from '#/foundation/feedback/saving';
import { hideTouchedMessage } from '#/ui/components/FlashMessageHost';

const SECOND_TAP_MS = 300;
const FINGER_SIZE = 80;

/**
 * Reports each touch, hides the message that it hits, and blocks the second tap of a double tap from the screen that the
 * first one opened. Only the place under the finger is blocked; the rest of the new screen can be pressed at once.
 */
export const TouchWatch = ({ children }: { children: ReactNode }) => {
  const finger = useRef({ left: 0, top: 0 });
  const [blockedPlace, setBlockedPlace] = useState<{ left: number; top: number }>();

  const handleTouch = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    reportUserActivity();
    hideTouchedMessage(pageX, pageY);
    finger.current = { left: pageX - FINGER_SIZE / 2, top: pageY - FINGER_SIZE / 2 };
    // Claiming the touch keeps it from the control below. `SavingLayer` does the same, but appears a moment later.
    return isSaving() && !isFeedbackLocked();
  };

  useEffect(() => {
    let screen: string | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = navigationRef.addListener('state', () => {
      const opened = navigationRef.getCurrentRoute()?.key;
      if (opened === screen) {
        return;
      }
      screen = opened;
      setBlockedPlace(finger.current);
      clearTimeout(timer);
      timer = setTimeout(() => setBlockedPlace(undefined), SECOND_TAP_MS);
    });
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, []);

  return (
    <View style={styles.screen} onStartShouldSetResponderCapture={handleTouch}>
      {children}
      {/* Without `collapsable={false}`, Android removes a view that renders nothing. */}
      <View
        collapsable={false}
        style={[styles.blocker, blockedPlace, { pointerEvents: blockedPlace ? 'auto' : 'none' }]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  blocker: { position: 'absolute', width: FINGER_SIZE, height: FINGER_SIZE },
});
