import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { navigationRef } from '#/core/navigation/NavigationService';
import { reportUserActivity } from '#/device/userActivity';
import { isFeedbackLocked } from '#/foundation/feedback/feedbackLock';
import { subscribeToMoves } from '#/foundation/feedback/moves';
import { isSaving, subscribeToSaving } from '#/foundation/feedback/saving';
import { hideTouchedMessage } from '#/ui/components/FlashMessageHost';

/** A double tap. */
const DOUBLE_TAP_MS = 300;
/** Who has to wait for a save longer than a double tap takes presses again. */
const AFTER_WAITING_MS = 600;
const FINGER_SIZE = 80;

interface Block {
  place: { left: number; top: number };
  until: number;
}

const isSameSpot = (one: Block['place'], other: Block['place']): boolean =>
  Math.max(Math.abs(one.left - other.left), Math.abs(one.top - other.top)) < FINGER_SIZE / 2;

/**
 * Reports each touch, hides the message that it hits, and blocks a second press on the same spot from what lies there once
 * the first one has opened a screen, saved something or moved what she is answering. Only the place under the finger is
 * blocked, until she presses elsewhere.
 */
export const TouchWatch = ({ children }: { children: ReactNode }) => {
  const finger = useRef({ left: 0, top: 0 });
  const [block, setBlock] = useState<Block>();

  const handleTouch = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    reportUserActivity();
    hideTouchedMessage(pageX, pageY);
    if (isSaving() && !isFeedbackLocked()) {
      // Claiming the touch keeps it from the control below. `SavingLayer` does the same, but appears a moment later.
      return true;
    }
    finger.current = { left: pageX - FINGER_SIZE / 2, top: pageY - FINGER_SIZE / 2 };
    setBlock(current => (current && isSameSpot(current.place, finger.current) ? current : undefined));
    return false;
  };

  useEffect(() => {
    const blockFor = (milliseconds: number) => {
      const next = { place: finger.current, until: performance.now() + milliseconds };
      // The end of a save also opens the screen below its form.
      setBlock(current => (current && current.until > next.until ? current : next));
    };
    let screen: string | undefined;
    const stopWatchingScreens = navigationRef.addListener('state', () => {
      const opened = navigationRef.getCurrentRoute()?.key;
      if (opened !== screen) {
        screen = opened;
        blockFor(DOUBLE_TAP_MS);
      }
    });
    const stopWatchingMoves = subscribeToMoves(() => blockFor(DOUBLE_TAP_MS));
    let savingSince: number | undefined;
    const stopWatchingSaves = subscribeToSaving(() => {
      if (isSaving()) {
        savingSince = performance.now();
        return;
      }
      // While locked, she enters her PIN.
      if (savingSince !== undefined && !isFeedbackLocked()) {
        blockFor(performance.now() - savingSince > DOUBLE_TAP_MS ? AFTER_WAITING_MS : DOUBLE_TAP_MS);
      }
      savingSince = undefined;
    });
    return () => {
      stopWatchingScreens();
      stopWatchingMoves();
      stopWatchingSaves();
    };
  }, []);
  useEffect(() => {
    if (!block) {
      return undefined;
    }
    const timer = setTimeout(() => setBlock(undefined), block.until - performance.now());
    return () => clearTimeout(timer);
  }, [block]);

  return (
    <View style={styles.screen} onStartShouldSetResponderCapture={handleTouch}>
      {children}
      {/* Without `collapsable={false}`, Android removes a view that renders nothing. */}
      <View collapsable={false} style={[styles.blocker, block?.place, { pointerEvents: block ? 'auto' : 'none' }]} />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  blocker: { position: 'absolute', width: FINGER_SIZE, height: FINGER_SIZE },
});
