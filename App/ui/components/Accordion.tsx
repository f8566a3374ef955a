/*
 * Draws items whose headers open and close their content. The keys of the open items are its only
 * state, and a press replaces that list.
 */
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { Pressable } from './Pressable';

interface Props<Item> {
  items: readonly Item[];
  getKey: (item: Item) => string | undefined;
  renderHeader: (item: Item, isExpanded: boolean) => ReactNode;
  renderContent: (item: Item, close: () => void) => ReactNode;
  /** Opening one closes the others. */
  opensOne?: boolean;
}

export const Accordion = <Item,>({ items, getKey, renderHeader, renderContent, opensOne = false }: Props<Item>) => {
  const { item: itemStyles } = useStyles();
  const [openKeys, setOpenKeys] = useState<readonly string[]>([]);
  return items.map((item, index) => {
    // An item without a key is known by its position, so its open state would pass to another item
    // if the order changed.
    const key = getKey(item) ?? String(index);
    const isExpanded = openKeys.includes(key);
    const others = opensOne ? [] : openKeys.filter(open => open !== key);
    // With a and b open, pressing b leaves a. Pressing c gives a, b and c, or c alone with
    // `opensOne`.
    const toggle = () => setOpenKeys(isExpanded ? others : [...others, key]);
    return (
      <View key={key} style={itemStyles.separator}>
        <Pressable role="button" aria-expanded={isExpanded} onPress={toggle}>
          {renderHeader(item, isExpanded)}
        </Pressable>
        {isExpanded && renderContent(item, toggle)}
      </View>
    );
  });
};
