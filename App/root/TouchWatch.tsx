import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { navigationRef } from '#/core/navigation/NavigationService';
import { reportUserActivity } from '#/device/userActivity';

const SECOND_TAP_MS = 300;
const FINGER_SIZE = 80;

/**
 * Notices each touch, and keeps a hasty second tap from the screen that the first one opened: whatever lies there now was
 * never meant. Only the place under the finger waits; the rest of the new screen can be pressed at once.
 */
export const TouchWatch = ({ children }: { children: ReactNode }) => {
  const finger = useRef({ left: 0, top: 0 });
  const [guarded, setGuarded] = useState<{ left: number; top: number }>();

  const noticeTouch = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    reportUserActivity();
    finger.current = { left: pageX - FINGER_SIZE / 2, top: pageY - FINGER_SIZE / 2 };
    // It goes on to what lies below.
    return false;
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
      setGuarded(finger.current);
      clearTimeout(timer);
      timer = setTimeout(() => setGuarded(undefined), SECOND_TAP_MS);
    });
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, []);

  return (
    <View style={styles.screen} onStartShouldSetResponderCapture={noticeTouch}>
      {children}
      {/* Android leaves out a view that shows nothing, unless it is told not to. */}
      <View collapsable={false} style={[styles.guard, guarded, { pointerEvents: guarded ? 'auto' : 'none' }]} />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  guard: { position: 'absolute', width: FINGER_SIZE, height: FINGER_SIZE },
});
