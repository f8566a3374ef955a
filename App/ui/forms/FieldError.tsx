import { Text } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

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
  return error ? (
    <Text role="alert" testID={testID} style={text.fieldError}>
      {error}
    </Text>
  ) : null;
};
