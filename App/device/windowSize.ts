import { Dimensions } from 'react-native';

import type { WindowSize } from './windowSize.types';

const { width, height } = Dimensions.get('window');

// Otherwise text would be huge when the app starts in landscape.
export const windowSize: WindowSize = { width, height, fontWidth: Math.min(width, height) };
