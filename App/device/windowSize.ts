import { Dimensions } from 'react-native';

import type { WindowSize } from './windowSize.types';

const { width, height } = Dimensions.get('window');

// A phone that lies on its side when the app starts would keep huge letters.
export const windowSize: WindowSize = { width, height, fontWidth: Math.min(width, height) };
