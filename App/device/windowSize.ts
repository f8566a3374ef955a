import { Dimensions } from 'react-native';

import type { WindowSize } from './windowSize.types';

const { width, height } = Dimensions.get('window');

export const windowSize: WindowSize = { width, height, fontWidth: width };
