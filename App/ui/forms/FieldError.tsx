import { useContext, useEffect, useRef, type ComponentRef } from 'react';
import { Text } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { FaultsContext } from './FaultyFields';
import { MessageRoom } from './MessageRoom';

interface Props {
  /** What is wrong; nothing is drawn without it. */
  error?: string;
  /** The field's test id, from which the message's is made. */
  fieldTestID?: string;
  testID?: string;
}

/** The message under a field. */
export const FieldError = ({
  error,
  fieldTestID = '',
  testID = `${fieldTestID}${TestIds.inputField.ERROR}`,
}: Props) => {
  const { text } = useStyles();
  const messages = useContext(FaultsContext)?.messages;
  const message = useRef<ComponentRef<typeof Text>>(null);
  useEffect(() => {
    messages?.add(message);
    return () => void messages?.delete(message);
  }, [messages]);

  return (
    <MessageRoom>
      {error && (
        <Text ref={message} role="alert" testID={testID} style={text.fieldError}>
          {error}
        </Text>
      )}
    </MessageRoom>
  );
};
