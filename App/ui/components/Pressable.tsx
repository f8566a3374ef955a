import { Pressable as NativePressable, type PressableProps } from 'react-native';

const pressOpacity = (disabled: boolean, pressed: boolean): number => {
  if (disabled) return 0.5;
  return pressed ? 0.8 : 1;
};

/** The press surface behind everything that can be tapped, with the app's press feedback. */
export const Pressable = ({ style, disabled, ...props }: PressableProps) => (
  <NativePressable
    {...props}
    disabled={disabled}
    style={state => [
      typeof style === 'function' ? style(state) : style,
      { opacity: pressOpacity(disabled === true, state.pressed) },
    ]}
  />
);
