import { useWindowDimensions } from 'react-native';

const LOWEST_STACK = 480;
const NARROWEST_LINE = 640;

/** A phone on its side: too low for what stands above each other elsewhere, and wide enough to set it side by side. */
export const useIsLying = (): boolean => {
  const { width, height } = useWindowDimensions();
  return height < LOWEST_STACK && width >= NARROWEST_LINE;
};
