import { RefreshControl as NativeRefreshControl } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';
import type { RefreshControlProps } from './RefreshControl.types';

/** For the `refreshControl` prop of a scroll view. */
export const RefreshControl = (props: RefreshControlProps) => {
  const colors = useColors();
  // The scroll view adds props of its own, such as its children.
  return <NativeRefreshControl {...props} colors={[colors.primary]} progressBackgroundColor={colors.background} />;
};
