import type { ReactNode } from 'react';

import { InputWithLabel } from './InputWithLabel';

interface Props {
  label?: string;
  required?: boolean;
  testID?: string;
  children: ReactNode;
}

/** A form's field under its label; without one, the field alone. */
export const LabelledField = ({ label, children, ...props }: Props) =>
  label ? (
    <InputWithLabel label={label} {...props}>
      {children}
    </InputWithLabel>
  ) : (
    children
  );
