import { useContext, useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { FormErrorsContext } from './FormErrorsProvider';

interface Props {
  /** The message, or nothing. */
  children: ReactNode;
}

/** Keeps the height of a message that has disappeared until the form is submitted again, so that no field jumps. */
export const MessageSlot = ({ children }: Props) => {
  const attempt = useContext(FormErrorsContext)?.attempt;
  const [shownAttempt, setShownAttempt] = useState<number>();
  const [height, setHeight] = useState(0);

  if (children) {
    if (attempt !== shownAttempt) {
      setShownAttempt(attempt);
    }
    return <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>;
  }
  return attempt !== undefined && attempt === shownAttempt ? <View style={{ height }} /> : null;
};
