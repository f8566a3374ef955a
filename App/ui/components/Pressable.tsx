/*
 * Wraps `BarePressable` so that its opacity follows the press state. The opacity comes after the
 * caller's style and overrides one given there.
 */
import type { ComponentProps } from 'react';

import { BarePressable } from './BarePressable';
import { TouchMargin } from './TouchMargin';

const pressOpacity = (disabled: boolean, pressed: boolean): number => {
  // Checked first, so that a disabled button stays at 0.5 even if it is reported as pressed.
  if (disabled) {
    return 0.5;
  }
  return pressed ? 0.8 : 1;
};

/** React Native's `Pressable` with the app's press feedback. */
export const Pressable = ({ style, disabled, children, ...props }: ComponentProps<typeof BarePressable>) => (
  <BarePressable
    {...props}
    disabled={disabled}
    style={state => [
      typeof style === 'function' ? style(state) : style,
      { opacity: pressOpacity(disabled === true, state.pressed) },
    ]}
  >
    {state => (
      <>
        <TouchMargin hitSlop={props.hitSlop} />
        {typeof children === 'function' ? children(state) : children}
      </>
    )}
  </BarePressable>
);
