import { useNavigationState } from '@react-navigation/native';

import type { Screens } from '#/core/navigation/Screens';

/** Tells which screens the stack around the caller has: what leads to another one isn't offered there. */
export const useCanOpen = (): ((screen: Screens) => boolean) => {
  const screens = useNavigationState(({ routeNames }) => routeNames as string[]);
  return screen => screens.includes(screen);
};
