import type { ReactNode } from 'react';

import { InputWithLabel } from './InputWithLabel';

interface Props {
  label?: string;
  required?: boolean;
  testID?: string;
  children: ReactNode;
}

/** Adds a label to a form field. Without `label`, only the field is rendered. */
export const LabelledField = ({ label, children, ...props }: Props) =>
  label ? (
    <InputWithLabel label={label} {...props}>
      {children}
    </InputWithLabel>
  ) : (
    children
  );
