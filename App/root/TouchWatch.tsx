import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { navigationRef } from '#/core/navigation/NavigationService';
import { reportUserActivity } from '#/device/userActivity';
import { isFeedbackLocked } from '#/foundation/feedback/feedbackLock';
import { isSaving, subscribeToSaving } from '#/foundation/feedback/saving';
import { hideTouchedMessage } from '#/ui/components/FlashMessageHost';

/** A double tap. */
const AFTER_OPENING_MS = 300;
/** She presses again because she had to wait. */
const AFTER_SAVING_MS = 800;
const FINGER_SIZE = 80;

/**
 * Reports each touch, hides the message that it hits, and blocks a second press on the same spot from what lies there once
 * the first one has opened a screen or saved something. Only the place under the finger is blocked; the rest of the screen
 * can be pressed at once.
 */
export const TouchWatch = ({ children }: { children: ReactNode }) => {
  const finger = useRef({ left: 0, top: 0 });
  const [blockedPlace, setBlockedPlace] = useState<{ left: number; top: number }>();

  const handleTouch = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    reportUserActivity();
    hideTouchedMessage(pageX, pageY);
    if (isSaving() && !isFeedbackLocked()) {
      // Claiming the touch keeps it from the control below. `SavingLayer` does the same, but appears a moment later.
      return true;
    }
    finger.current = { left: pageX - FINGER_SIZE / 2, top: pageY - FINGER_SIZE / 2 };
    return false;
  };

  useEffect(() => {
    let screen: string | undefined;
    let wasSaving = false;
    let blockedUntil = 0;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const block = (milliseconds: number) => {
      // The end of a save also opens the screen below its form.
      blockedUntil = Math.max(blockedUntil, performance.now() + milliseconds);
      setBlockedPlace(finger.current);
      clearTimeout(timer);
      timer = setTimeout(() => setBlockedPlace(undefined), blockedUntil - performance.now());
    };
    const stopWatchingScreens = navigationRef.addListener('state', () => {
      const opened = navigationRef.getCurrentRoute()?.key;
      if (opened === screen) {
        return;
      }
      screen = opened;
      block(AFTER_OPENING_MS);
    });
    const stopWatchingSaves = subscribeToSaving(() => {
      // While locked, she enters her PIN.
      if (wasSaving && !isSaving() && !isFeedbackLocked()) {
        block(AFTER_SAVING_MS);
      }
      wasSaving = isSaving();
    });
    return () => {
      stopWatchingScreens();
      stopWatchingSaves();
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
