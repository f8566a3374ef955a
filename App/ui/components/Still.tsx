import { useIsFocused } from '@react-navigation/native';
import { memo, type ReactNode } from 'react';

interface Props {
  isStill: boolean;
  children: ReactNode;
}

/** While it is still, its content stays as it was drawn last, whatever has changed. */
export const Still = memo<Props>(
  ({ children }) => children,
  (_, { isStill }) => isStill,
);

/** Leaves its content alone while another screen lies on top of it. */
export const StillWhileCovered = ({ children }: Pick<Props, 'children'>) => (
  <Still isStill={!useIsFocused()}>{children}</Still>
);
