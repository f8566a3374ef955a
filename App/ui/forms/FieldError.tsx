import { useContext, useEffect, useRef, type ComponentRef } from 'react';
import { Text } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { FormErrorsContext } from './FormErrorsProvider';
import { MessageSlot } from './MessageSlot';

interface Props {
  /** The message. */
  error?: string;
  /** The field's test id. The message's own test id starts with it. */
  fieldTestID?: string;
  testID?: string;
}

/** The error message below a field. */
export const FieldError = ({
  error,
  fieldTestID = '',
  testID = `${fieldTestID}${TestIds.inputField.ERROR}`,
}: Props) => {
  const { text } = useStyles();
  const messages = useContext(FormErrorsContext)?.messages;
  const message = useRef<ComponentRef<typeof Text>>(null);
  useEffect(() => {
    messages?.add(message);
    return () => void messages?.delete(message);
  }, [messages]);

  return (
    <MessageSlot>
      {error && (
        <Text ref={message} role="alert" testID={testID} style={text.fieldError}>
          {error}
        </Text>
      )}
    </MessageSlot>
  );
};
