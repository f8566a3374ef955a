import { useWindowDimensions } from 'react-native';

const MAX_HEIGHT = 480;
const MIN_WIDTH = 640;

/** False on a tablet in landscape, which is high enough for the portrait layout. */
export const useIsLandscape = (): boolean => {
  const { width, height } = useWindowDimensions();
  return height < MAX_HEIGHT && width >= MIN_WIDTH;
};
