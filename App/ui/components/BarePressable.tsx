import type { ComponentProps } from 'react';
import { Pressable, type GestureResponderEvent } from 'react-native';

import { isTouchAccompanied } from './TapGuard';

/** react-native-web delays press feedback unless told otherwise. React Native has neither the delay nor this prop. */
const AT_ONCE = { delayPressIn: 0 };

type Props = ComponentProps<typeof Pressable>;

/** Android gives the touches of all fingers to what the first one lies on. A key and a screen reader have none. */
const byOneFinger = (press: Props['onPress'], cancelable: Props['cancelable']) =>
  press &&
  ((event: GestureResponderEvent) => {
    if (cancelable === false || !event.nativeEvent.touches || !isTouchAccompanied()) {
      press(event);
    }
  });

/**
 * For components with press feedback of their own. All others use the app's `Pressable`.
 *
 * While two fingers lie on the screen, nothing is pressed but what is `cancelable={false}`.
 */
export const BarePressable = ({ onPress, onLongPress, ...props }: Props) => (
  <Pressable
    {...AT_ONCE}
    {...props}
    onPress={byOneFinger(onPress, props.cancelable)}
    onLongPress={byOneFinger(onLongPress, props.cancelable)}
  />
);
