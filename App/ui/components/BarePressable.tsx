import { Pressable, type PressableProps } from 'react-native';

/** A browser would let a press show only after a pause. Android has no such pause, and doesn't know this property. */
const AT_ONCE = { delayPressIn: 0 };

/** The press surface for elements that show a press in their own way. All others take `Pressable`. */
export const BarePressable = (props: PressableProps) => <Pressable {...AT_ONCE} {...props} />;
