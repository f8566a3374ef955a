import { createContext, useContext, type ReactNode } from 'react';
import { Keyboard, StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { TabView } from 'react-native-tab-view';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useStyles } from '#/ui/styles/useStyles';
import { clipOverflow } from './clipOverflow';
import { TabBar, type TabBarItem } from './TabBar';

export interface TabPage extends TabBarItem {
  content: ReactNode;
}

interface Props {
  pages: TabPage[];
  /** Key of the visible page. */
  selected: string;
  onSelect: (key: string) => void;
  /** Called for every press on a tab, also on that of the visible page. */
  onTabPress?: (key: string) => void;
  canSwipe?: boolean;
  /** Shown between the tabs and the pages. It doesn't move when the nurse swipes. */
  header?: ReactNode;
  /** Shown left of the tabs. */
  besideTitles?: ReactNode;
}

const HiddenPageContext = createContext(false);

/** True on a page of `TabPages` while another one is selected. */
export const useIsPageHidden = () => useContext(HiddenPageContext);

const SWIPE_DISTANCE = 30;

/** Whether a finger has moved sideways. */
const isSwipe = ({ touchHistory: { touchBank, indexOfSingleActiveTouch } }: GestureResponderEvent): boolean => {
  const touch = touchBank[indexOfSingleActiveTouch];
  return touch !== undefined && Math.abs(touch.currentPageX - touch.startPageX) > SWIPE_DISTANCE;
};

/** Pages with tabs above them. Each page mounts when it first becomes visible, and then stays mounted. */
export const TabPages = ({ pages, selected, onSelect, onTabPress, canSwipe, header, besideTitles }: Props) => {
  const { flexContainer } = useStyles();
  const index = Math.max(
    0,
    pages.findIndex(({ key }) => key === selected),
  );
  const select = (next: number) => onSelect(pages[next]?.key ?? selected);
  return (
    <TabView
      lazy
      style={clipOverflow}
      navigationState={{ index, routes: pages }}
      initialLayout={{ width: LayoutConstants.VIEW_WIDTH }}
      onIndexChange={select}
      swipeEnabled={canSwipe}
      // Not 'auto', which would also close the keyboard of a screen that opens on top of this one.
      keyboardDismissMode={header ? 'none' : 'on-drag'}
      renderScene={({ route }) => (
        <HiddenPageContext value={route.key !== pages[index]?.key}>
          <View
            // Takes the touch over. On a busy phone, the pager does so too late: what the swipe began on would be pressed.
            onMoveShouldSetResponderCapture={isSwipe}
            style={flexContainer}
          >
            {route.content}
          </View>
        </HiddenPageContext>
      )}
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
