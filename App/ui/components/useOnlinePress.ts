import { useConnection } from './useConnection';

/** Returns `onPress`. What is unavailable offline only runs while the server can be asked: else the nurse reads why. */
export const useOnlinePress = (unavailableOffline: boolean, onPress?: () => void) => {
  const { doWhenOnline } = useConnection();
  return onPress && unavailableOffline ? () => doWhenOnline(onPress) : onPress;
};
