import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Platform, StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { getOpenDialog, subscribeToDialogs } from '#/device/dialogStore';
import { DOUBLE_TAP_MS, reportMove, subscribeToMoves } from '#/foundation/feedback/moves';
import { isPressWaiting } from './useAfterRender';

/** No more than a row is high: the next answer must stay free. */
const FINGER_SIZE = 48;

interface Place {
  left: number;
  top: number;
}

interface Block {
  place: Place;
  until: number;
}

/** On a screen or in a modal. */
let lastTouch: { place: Place; time: number } | undefined;
subscribeToDialogs(() => {
  if (getOpenDialog()) {
    // Android shows it a moment later: a second press must not ask the same again.
    reportMove();
  } else {
    // She has pressed in the dialog, but Android doesn't tell where.
    lastTouch = undefined;
  }
});

let isAccompanied = false;
/** Whether a second finger has come during her last touch. */
export const isTouchAccompanied = (): boolean => isAccompanied;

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
  const block = useRef<Block>(undefined);
  // A browser clicks what lies under the finger, whoever has taken the touch: there, something must lie above it.
  const [cover, setCover] = useState<Block>();

  const setBlock = (next?: Block) => {
    block.current = next;
    if (Platform.OS === 'web') {
      setCover(next);
    }
  };

  const handleTouch = (event: GestureResponderEvent) => {
    const { pageX, pageY, timestamp, touches } = event.nativeEvent;
    if (onTouch?.(event) || isPressWaiting()) {
      return true;
    }
    // A simulated press may tell none.
    isAccompanied = touches?.length > 1;
    if (isAccompanied) {
      // Taken, it would keep the lists from scrolling: see `BarePressable`.
      return false;
    }
    // The finger's own time, in the clock of `performance.now()`: on a busy phone, the touch may have waited since.
    const place = { left: pageX - FINGER_SIZE / 2, top: pageY - FINGER_SIZE / 2 };
    lastTouch = { place, time: timestamp };
    if (block.current && !isSameSpot(block.current.place, place)) {
      setBlock(undefined);
    }
    return block.current !== undefined && timestamp < block.current.until;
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
      if (!block.current || block.current.until <= next.until) {
        setBlock(next);
      }
    });
    reportMove();
    return stop;
  }, []);
  useEffect(() => {
    if (!cover) {
      return undefined;
    }
    const timer = setTimeout(() => setCover(undefined), cover.until - performance.now());
    return () => clearTimeout(timer);
  }, [cover]);

  return (
    <View style={styles.screen} onStartShouldSetResponderCapture={handleTouch}>
      {children}
      {cover && <View style={[styles.cover, cover.place]} />}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  cover: { position: 'absolute', width: FINGER_SIZE, height: FINGER_SIZE },
});
