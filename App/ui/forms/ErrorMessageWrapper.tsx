import type { ComponentProps } from 'react';

import { FieldFrame } from './FieldFrame';
import { useFieldError } from './useFormField';

interface Props extends Omit<ComponentProps<typeof FieldFrame>, 'error'> {
  /** The form field whose error message is shown. */
  name: string;
}

/** A frame with an error message, for custom form fields. */
export const ErrorMessageWrapper = ({ name, ...props }: Props) => <FieldFrame {...props} error={useFieldError(name)} />;
