import { useContext, useEffect, useRef, useState, type ComponentRef } from 'react';
import { Text, View } from 'react-native';

import { announced } from '#/ui/components/announced';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ScrollIntoViewContext } from './FieldScrollView';
import { FormErrorsContext } from './FormErrorsProvider';

interface Props {
  /** The message. */
  error?: string;
  /** The field's test id. The message's own test id starts with it. */
  fieldTestID?: string;
  /** A message that appears while the nurse is typing is scrolled into view. */
  isFocused?: boolean;
  testID?: string;
}

/**
 * The error message below a field. When it disappears, its height is kept until the form is submitted again, so that no
 * field jumps.
 */
export const FieldError = ({
  error,
  fieldTestID = '',
  isFocused = false,
  testID = `${fieldTestID}${TestIds.inputField.ERROR}`,
}: Props) => {
  const { text } = useStyles();
  const { attempt, messages } = useContext(FormErrorsContext) ?? {};
  const scrollIntoView = useContext(ScrollIntoViewContext);
  const message = useRef<ComponentRef<typeof Text>>(null);
  const [shownAttempt, setShownAttempt] = useState<number>();
  const [height, setHeight] = useState(0);

  useEffect(() => {
    messages?.add(message);
    return () => void messages?.delete(message);
  }, [messages]);

  const appearsWhileTyping = Boolean(error) && isFocused;
  useEffect(() => {
    if (appearsWhileTyping && message.current) {
      void scrollIntoView?.(message.current);
    }
  }, [appearsWhileTyping, scrollIntoView]);

  if (!error) {
    return attempt !== undefined && attempt === shownAttempt ? <View style={{ height }} /> : null;
  }
  if (attempt !== shownAttempt) {
    setShownAttempt(attempt);
  }
  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <Text ref={message} {...announced} testID={testID} style={text.fieldError}>
        {error}
      </Text>
    </View>
  );
};
