import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { FieldFrame } from './FieldFrame';
import { useFieldError } from './useFormField';

interface Props {
  /** The form's field whose message is shown. */
  name: string;
  isFocused?: boolean;
  showErrorBorder?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/** Frames an element that edits a form's field in its own way. */
export const ErrorMessageWrapper = ({ name, ...props }: Props) => <FieldFrame {...props} error={useFieldError(name)} />;
