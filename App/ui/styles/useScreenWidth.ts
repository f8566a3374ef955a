import { useWindowDimensions } from 'react-native';

import { useSafeArea } from '#/ui/components/useSafeArea';

/** Excludes the navigation bar and the camera, which may be beside the screen in landscape. */
export const useScreenWidth = (): number => {
  const { left, right } = useSafeArea();
  return useWindowDimensions().width - left - right;
};
