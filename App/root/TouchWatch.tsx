import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { navigationRef } from '#/core/navigation/NavigationService';
import { subscribeToDialogs } from '#/device/dialogStore';
import { reportUserActivity } from '#/device/userActivity';
import { isFeedbackLocked } from '#/foundation/feedback/feedbackLock';
import { subscribeToMoves } from '#/foundation/feedback/moves';
import { isSaving, subscribeToSaving } from '#/foundation/feedback/saving';
import { hideTouchedMessage } from '#/ui/components/FlashMessageHost';

const DOUBLE_TAP_MS = 300;
/** Who has to wait for a save presses again. */
const AFTER_WAITING_MS = 600;
/** No more than a row is high: the next answer must stay free. */
const FINGER_SIZE = 48;

interface Place {
  left: number;
  top: number;
}

const isSameSpot = (one: Place, other: Place): boolean =>
  Math.max(Math.abs(one.left - other.left), Math.abs(one.top - other.top)) < FINGER_SIZE / 2;

/**
 * Reports each touch, hides the message that it hits, and blocks a second press on the same spot from what lies there once
 * the first one has opened a screen, saved something or moved what she is answering. Only the place under the finger is
 * blocked, until she presses elsewhere.
 */
export const TouchWatch = ({ children }: { children: ReactNode }) => {
  const lastTouch = useRef<{ place: Place; time: number }>(undefined);
  const [block, setBlock] = useState<{ place: Place; until: number }>();

  const handleTouch = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    reportUserActivity();
    hideTouchedMessage(pageX, pageY);
    if (isSaving() && !isFeedbackLocked()) {
      // Claiming the touch keeps it from the control below. `SavingLayer` does the same, but appears a moment later.
      return true;
    }
    const place = { left: pageX - FINGER_SIZE / 2, top: pageY - FINGER_SIZE / 2 };
    lastTouch.current = { place, time: performance.now() };
    setBlock(current => (current && isSameSpot(current.place, place) ? current : undefined));
    return false;
  };

  useEffect(() => {
    const blockFor = (milliseconds: number) => {
      if (!lastTouch.current) {
        return;
      }
      const { place, time } = lastTouch.current;
      const now = performance.now();
      const doubleTapEnd = time + DOUBLE_TAP_MS;
      const next = { place, until: now < doubleTapEnd ? doubleTapEnd : now + milliseconds };
      // The end of a save also opens the screen below its form.
      setBlock(current => (current && current.until > next.until ? current : next));
    };
    // A dialog takes its presses itself.
    const stopWatchingDialogs = subscribeToDialogs(() => {
      lastTouch.current = undefined;
    });
    const stopWatchingMoves = subscribeToMoves(() => blockFor(DOUBLE_TAP_MS));
    let screen: string | undefined;
    const stopWatchingScreens = navigationRef.addListener('state', () => {
      const opened = navigationRef.getCurrentRoute()?.key;
      if (opened !== screen) {
        screen = opened;
        blockFor(DOUBLE_TAP_MS);
      }
    });
    let wasSaving = false;
    const stopWatchingSaves = subscribeToSaving(() => {
      // While locked, she enters her PIN.
      if (wasSaving && !isSaving() && !isFeedbackLocked()) {
        blockFor(AFTER_WAITING_MS);
      }
      wasSaving = isSaving();
    });
    return () => {
      stopWatchingDialogs();
      stopWatchingMoves();
      stopWatchingScreens();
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
