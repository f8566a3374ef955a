import {
  FlashList,
  useFlashListContext,
  type FlashListProps,
  type FlashListRef,
  type ListRenderItemInfo,
} from '@shopify/flash-list';
import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { RefreshControl } from './RefreshControl';

export type RecyclingListProps<Item> = Omit<FlashListProps<Item>, 'refreshControl' | 'refreshing'> & {
  refreshing?: boolean;
  ref?: Ref<RecyclingListRef<Item>>;
};

export type RecyclingListRef<Item> = FlashListRef<Item>;

/** What `renderItem` is given. */
export type RowToDraw<Item> = ListRenderItemInfo<Item>;

// Points drawn beyond the screen: a quick swipe through 200 patients meets no blank rows.
const DRAWN_AHEAD = 500;

/**
 * Tells the list how large a row is. That comes a moment later than the row, which may have left meanwhile: of a place that
 * a shorter list no longer has, the library would throw.
 */
const Cell = ({ index, onLayout, ...props }: ViewProps & { index: number }) => {
  const list = useFlashListContext();
  return <View {...props} onLayout={event => list?.getRef()?.getLayout(index) && onLayout?.(event)} />;
};

/** A long list that keeps only the rows near the screen, and can be refreshed when it has `onRefresh`. */
export const RecyclingList = <Item,>({
  refreshing = false,
  onRefresh,
  contentContainerStyle,
  ...props
}: RecyclingListProps<Item>) => (
  <FlashList
    drawDistance={DRAWN_AHEAD}
    // A row reacts to the first tap while the keyboard is open.
    keyboardShouldPersistTaps="handled"
    {...props}
    CellRendererComponent={Cell}
    contentContainerStyle={[useStyles().container.column, contentContainerStyle]}
    refreshControl={onRefresh ? <RefreshControl refreshing={refreshing} onRefresh={onRefresh} /> : undefined}
  />
);
