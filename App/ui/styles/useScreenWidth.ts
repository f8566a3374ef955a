import { useWindowDimensions } from 'react-native';

import { useSafeArea } from '#/ui/components/useSafeArea';

/** A phone that lies on its side may have its own bar or its camera at the left or right of the screens. */
export const useScreenWidth = (): number => {
  const { left, right } = useSafeArea();
  return useWindowDimensions().width - left - right;
};
