import type { ComponentProps } from 'react';

import { FieldFrame } from './FieldFrame';
import { useFieldError } from './useFormField';

interface Props extends Omit<ComponentProps<typeof FieldFrame>, 'error'> {
  /** The form's field whose message is shown. */
  name: string;
}

/** Frames an element that edits a form's field in its own way. */
export const ErrorMessageWrapper = ({ name, ...props }: Props) => <FieldFrame {...props} error={useFieldError(name)} />;
