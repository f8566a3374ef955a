import { useContext, useEffect, useRef, useState, type ComponentRef } from 'react';
import { Text, View } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { FaultsContext } from './FaultyFields';

interface Props {
  /** What is wrong; nothing is drawn without it. */
  error?: string;
  /** The field's test id, from which the message's is made. */
  fieldTestID?: string;
  testID?: string;
}

/** The message under a field. In a form its room stays until the next save: nothing jumps while she fills in the rest. */
export const FieldError = ({
  error,
  fieldTestID = '',
  testID = `${fieldTestID}${TestIds.inputField.ERROR}`,
}: Props) => {
  const { text } = useStyles();
  const { attempt, messages } = useContext(FaultsContext) ?? {};
  const [room, setRoom] = useState<{ attempt?: number; height: number }>();
  const message = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    messages?.add(message);
    return () => void messages?.delete(message);
  }, [messages]);

  if (error) {
    return (
      <View ref={message} onLayout={({ nativeEvent }) => setRoom({ attempt, height: nativeEvent.layout.height })}>
        <Text role="alert" testID={testID} style={text.fieldError}>
          {error}
        </Text>
      </View>
    );
  }
  return attempt !== undefined && room?.attempt === attempt ? <View style={{ height: room.height }} /> : null;
};
