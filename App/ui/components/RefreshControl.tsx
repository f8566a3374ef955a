import { RefreshControl as NativeRefreshControl } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';
import type { RefreshControlProps } from './RefreshControl.types';

/** Pull to refresh: the `refreshControl` of a scrolling view. */
export const RefreshControl = (props: RefreshControlProps) => {
  const colors = useColors();
  // The scrolling view adds its own properties, its content among them.
  return <NativeRefreshControl {...props} colors={[colors.primary]} progressBackgroundColor={colors.background} />;
};
