import type { ComponentProps } from 'react';
import { Pressable } from 'react-native';

/** react-native-web delays press feedback unless told otherwise. React Native has neither the delay nor this prop. */
const AT_ONCE = { delayPressIn: 0 };

/** For components with press feedback of their own. All others use the app's `Pressable`. */
export const BarePressable = (props: ComponentProps<typeof Pressable>) => <Pressable {...AT_ONCE} {...props} />;
