import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { getOpenDialog, subscribeToDialogs } from '#/device/dialogStore';
import { DOUBLE_TAP_MS, reportMove, subscribeToMoves } from '#/foundation/feedback/moves';

/** No more than a row is high: the next answer must stay free. */
const FINGER_SIZE = 48;

interface Place {
  left: number;
  top: number;
}

/** On a screen or in a modal. */
let lastTouch: { place: Place; time: number } | undefined;
subscribeToDialogs(() => {
  if (!getOpenDialog()) {
    // She has pressed in the dialog, but Android doesn't tell where.
    lastTouch = undefined;
  }
});

const isSameSpot = (one: Place, other: Place): boolean =>
  Math.max(Math.abs(one.left - other.left), Math.abs(one.top - other.top)) < FINGER_SIZE / 2;

interface Props {
  /** Returns whether to keep the touch from the control below. */
  onTouch?: (event: GestureResponderEvent) => boolean;
  children: ReactNode;
}

/**
 * Blocks a second press on the same spot from what the first one has opened or moved there. Only the place under the finger
 * is blocked, until she presses elsewhere. Each modal needs its own, since it lies above the screens.
 */
export const TapGuard = ({ onTouch, children }: Props) => {
  const [block, setBlock] = useState<{ place: Place; until: number }>();

  const handleTouch = (event: GestureResponderEvent) => {
    if (onTouch?.(event)) {
      return true;
    }
    const { pageX, pageY } = event.nativeEvent;
    const place = { left: pageX - FINGER_SIZE / 2, top: pageY - FINGER_SIZE / 2 };
    lastTouch = { place, time: performance.now() };
    setBlock(current => (current && isSameSpot(current.place, place) ? current : undefined));
    return false;
  };

  useEffect(() => {
    const stop = subscribeToMoves(milliseconds => {
      if (!lastTouch) {
        return;
      }
      const { place, time } = lastTouch;
      const now = performance.now();
      const doubleTapEnd = time + DOUBLE_TAP_MS;
      const next = { place, until: now < doubleTapEnd ? doubleTapEnd : now + milliseconds };
      // The end of a save also opens the screen below its form.
      setBlock(current => (current && current.until > next.until ? current : next));
    });
    reportMove();
    return stop;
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
