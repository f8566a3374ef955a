import { useIsFocused } from '@react-navigation/native';
import { memo, type ReactNode } from 'react';

interface Props {
  isFrozen: boolean;
  children: ReactNode;
}

/** While frozen, its children aren't re-rendered by their parent. */
export const Freeze = memo<Props>(
  ({ children }) => children,
  (_, { isFrozen }) => isFrozen,
);

/** Freezes its children while another screen is on top. */
export const FreezeWhileUnfocused = ({ children }: Pick<Props, 'children'>) => (
  <Freeze isFrozen={!useIsFocused()}>{children}</Freeze>
);
