/*
 * Turns a shadow into the native style, which takes colour and elevation alone.
 */
import type { ViewStyle } from 'react-native';

import type { Shadow } from './shadow.types';

export const shadow = ({ color, elevation }: Shadow): ViewStyle => ({ shadowColor: color, elevation });
