import { createContext, useContext, type ReactNode } from 'react';
import { View } from 'react-native';

import { useSafeArea } from './useSafeArea';

const BottomInsetContext = createContext(0);

/** Returns the height between the screen and the phone's lower edge, from which the keyboard's height is measured. */
export const useBottomInset = () => useContext(BottomInsetContext);

interface Props {
  /** False above the app's tab bar, which already keeps clear of the edge. */
  isAtEdge?: boolean;
  children: ReactNode;
}

/** Keeps a screen above Android's navigation bar, so that no screen has to do so itself. */
export const AboveNavigationBar = ({ isAtEdge = true, children }: Props) => {
  const { bottom } = useSafeArea();
  const inset = isAtEdge ? bottom : 0;
  return (
    <BottomInsetContext value={inset}>
      <View style={{ flex: 1, paddingBottom: inset }}>{children}</View>
    </BottomInsetContext>
  );
};
