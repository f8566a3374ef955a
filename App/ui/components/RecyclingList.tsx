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

type RecyclingListProps<Item> = Omit<FlashListProps<Item>, 'refreshControl' | 'refreshing'> & {
  refreshing?: boolean;
  ref?: Ref<RecyclingListRef<Item>>;
};

export type RecyclingListRef<Item> = FlashListRef<Item>;

/** The argument of `renderItem`. */
export type RenderItemInfo<Item> = ListRenderItemInfo<Item>;

// Without this, a quick swipe through 200 patients shows blank rows.
const DRAW_DISTANCE = 500;

const DISABLED = { disabled: true };

/**
 * Reports the size of a row to the list, unless the list has become shorter meanwhile: FlashList throws when it gets
 * the size of a row that no longer exists.
 */
const Cell = ({ index, onLayout, ...props }: ViewProps & { index: number }) => {
  const list = useFlashListContext();
  return <View {...props} onLayout={event => list?.getRef()?.getLayout(index) && onLayout?.(event)} />;
};

/** A long list that renders only the rows near the screen. With `onRefresh`, it can be pulled to refresh. */
export const RecyclingList = <Item,>({
  refreshing = false,
  onRefresh,
  contentContainerStyle,
  ...props
}: RecyclingListProps<Item>) => (
  <FlashList
    drawDistance={DRAW_DISTANCE}
    // Without this, the first tap on a row would only close the keyboard.
    keyboardShouldPersistTaps="handled"
    {...props}
    CellRendererComponent={Cell}
    // Otherwise new rows at the top stay hidden above the screen, and the nurse doesn't see what a refresh has brought.
    maintainVisibleContentPosition={onRefresh ? DISABLED : undefined}
    contentContainerStyle={[useStyles().container.column, contentContainerStyle]}
    refreshControl={onRefresh ? <RefreshControl refreshing={refreshing} onRefresh={onRefresh} /> : undefined}
  />
);
