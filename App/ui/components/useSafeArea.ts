import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** How far the phone's own bars and corners reach into the screen. */
export const useSafeArea = useSafeAreaInsets;
