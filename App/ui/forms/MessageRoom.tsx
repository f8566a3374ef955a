import { useContext, useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { FaultsContext } from './FaultyFields';

interface Props {
  /** Nothing when all is well. */
  children: ReactNode;
}

/** In a form, the room of a message stays until the next save: nothing jumps while she fills in the rest. */
export const MessageRoom = ({ children }: Props) => {
  const attempt = useContext(FaultsContext)?.attempt;
  const [lastAttempt, setLastAttempt] = useState<number>();
  const [height, setHeight] = useState(0);

  if (children) {
    if (attempt !== lastAttempt) {
      setLastAttempt(attempt);
    }
    return <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>;
  }
  return attempt !== undefined && attempt === lastAttempt ? <View style={{ height }} /> : null;
};
