import { createContext, useContext, type ReactNode } from 'react';
import { View } from 'react-native';

import { useSafeArea } from './useSafeArea';

const RoomBelowContext = createContext(0);

/** What lies between the screen and the phone's lower edge, where the keyboard comes from. */
export const useRoomBelow = () => useContext(RoomBelowContext);

interface Props {
  /** False where the app's own tab bar lies between. */
  isAtEdge?: boolean;
  children: ReactNode;
}

/** Ends a screen above the phone's own bar with its back button, so that no screen has to think of it. */
export const AboveNavigationBar = ({ isAtEdge = true, children }: Props) => {
  const { bottom } = useSafeArea();
  const room = isAtEdge ? bottom : 0;
  return (
    <RoomBelowContext value={room}>
      <View style={{ flex: 1, paddingBottom: room }}>{children}</View>
    </RoomBelowContext>
  );
};
