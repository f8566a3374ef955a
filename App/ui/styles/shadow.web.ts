/*
 * Writes a shadow as a CSS box-shadow, with the opacity joined to the colour.
 */
import type { ViewStyle } from 'react-native';

import type { Shadow } from './shadow.types';

export const shadow = ({ color, x, y, opacity, radius }: Shadow): ViewStyle => {
  // The colour must be #rrggbb: an opacity of 0.5 gives 128, so 80 is appended, and 0.02 gives 05.
  const alpha = Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0');
  return { boxShadow: `${x}px ${y}px ${radius}px ${color}${alpha}` };
};
