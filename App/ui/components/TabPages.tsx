import type { ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { TabView } from 'react-native-tab-view';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useStyles } from '#/ui/styles/useStyles';
import { holdInPlace } from './holdInPlace';
import { TabBar, type TabBarItem } from './TabBar';

export interface TabPage extends TabBarItem {
  content: ReactNode;
}

interface Props {
  pages: TabPage[];
  /** The key of the page that shows. */
  selected: string;
  onSelect: (key: string) => void;
  /** A press on a title, also on that of the page that shows already. */
  onTabPress?: (key: string) => void;
  canSwipe?: boolean;
  /** Stands between the titles and the pages, and stays where it is while those move. */
  header?: ReactNode;
  /** Stands left of the titles. */
  besideTitles?: ReactNode;
}

/** Pages side by side under their titles. Each is built when it first shows, and kept from then on. */
export const TabPages = ({ pages, selected, onSelect, onTabPress, canSwipe, header, besideTitles }: Props) => {
  const { container, flexContainer } = useStyles();
  const index = Math.max(
    0,
    pages.findIndex(({ key }) => key === selected),
  );
  const select = (next: number) => onSelect(pages[next]?.key ?? selected);
  return (
    <TabView
      lazy
      style={holdInPlace}
      navigationState={{ index, routes: pages }}
      initialLayout={{ width: LayoutConstants.VIEW_WIDTH }}
      onIndexChange={select}
      swipeEnabled={canSwipe}
      // Not 'auto': a field on a screen that opens on top of this one would lose the keyboard at once.
      keyboardDismissMode={header ? 'none' : 'on-drag'}
      renderScene={({ route }) => <View style={[flexContainer, container.column]}>{route.content}</View>}
      renderTabBar={() => (
        <>
          <View style={styles.top}>
            {besideTitles && <View>{besideTitles}</View>}
            <View style={flexContainer}>
              <TabBar
                tabs={pages}
                index={index}
                onPress={next => {
                  if (!header) {
                    Keyboard.dismiss();
                  }
                  select(next);
                  onTabPress?.(pages[next]?.key ?? selected);
                }}
              />
            </View>
          </View>
          {header}
        </>
      )}
    />
  );
};

const styles = StyleSheet.create({ top: { flexDirection: 'row' } });
