import { useSafeArea } from './useSafeArea';

const REACH = 90;

/** For the end of a page under a floating button: its last row can be scrolled free of the button. */
export const useRoomForFab = () => ({ paddingBottom: REACH + useSafeArea().bottom });
