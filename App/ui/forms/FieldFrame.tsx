import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { FieldError } from './FieldError';

interface Props {
  testID?: string;
  /** Test id of the message. */
  errorTestID?: string;
  isFocused?: boolean;
  disabled?: boolean;
  error?: string;
  showErrorBorder?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The border around a field, and the error message below it. */
export const FieldFrame = ({
  testID,
  errorTestID,
  isFocused = false,
  disabled = false,
  error,
  showErrorBorder = true,
  style,
  children,
}: Props) => {
  const { inputField } = useStyles();
  const hasErrorBorder = Boolean(error) && showErrorBorder;
  return (
    <>
      <View
        testID={testID}
        style={[
          inputField.container,
          styles.frame,
          isFocused && inputField.focused,
          disabled && inputField.disabled,
          hasErrorBorder && inputField.error,
          (isFocused || hasErrorBorder) && styles.thickBorder,
          style,
        ]}
      >
        {children}
      </View>
      <FieldError error={error} isFocused={isFocused} fieldTestID={testID} testID={errorTestID} />
    </>
  );
};

const styles = StyleSheet.create({
  // The padding makes up for the thicker border of a focused or invalid field. Otherwise its content would move.
  frame: { flexDirection: 'row', alignItems: 'center', minHeight: 48, padding: 1 },
  thickBorder: { padding: 0 },
});
