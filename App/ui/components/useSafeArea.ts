import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Returns how far the phone's system bars and camera extend into the screen. */
export const useSafeArea = useSafeAreaInsets;
