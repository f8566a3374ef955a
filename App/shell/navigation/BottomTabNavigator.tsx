/*
 * Builds the main tabs of the app, with the sync modal on top of them. Which tabs there are comes
 * from `useTabs`; this code adds their looks, the badge on the menu and the jump to today. One
 * test decides whether the tab bar is hidden, and both the bar's style and the layout around each
 * screen follow it.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute, type ParamListBase, type RouteProp } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import type { PressableProps } from 'react-native';
import { HIDE_TAB_BAR_SCREENS, Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectFailedQueueEntries } from '#/data/outbox/syncSelectors';
import { setSelectedDate } from '#/data/workList/workListActions';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { AboveNavigationBar } from '#/ui/components/AboveNavigationBar';
import { Pressable } from '#/ui/components/Pressable';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useIsLandscape } from '#/ui/styles/useIsLandscape';
import { TestIds } from '#/ui/testIds/TestIds';
import { SyncLoadingModal } from '#/shell/sync/SyncLoadingModal';
import { useAppVersion } from '#/shell/version/useAppVersion';
import { useTabs } from './tabs';
import { TabBoundary } from './TabBoundary';

/**
 * Without the bottom inset, which is added where the bar gets its style.
 */
const TAB_BAR_HEIGHT = 60;
const Tab = createBottomTabNavigator<ParamListBase>();

export const BottomTabNavigator = () => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const colors = useColors();
  const { bottom } = useSafeArea();
  const tabs = useTabs();
  // Counts as 1 in the badge on the menu: with an update and 2 refused changes it shows 3. At 0
  // the badge is left undefined, since a 0 would be displayed.
  const { isBelowTargetAppVersion } = useAppVersion();
  const isLandscape = useIsLandscape();
  /** What the menu has to tell: an update, and changes that weren't saved. */
  const noticeCount = Number(isBelowTargetAppVersion) + useAppSelector(state => selectFailedQueueEntries(state).length);

  // Used for the layout as well as for the bar's style. Both must agree, as the screen reaches the
  // bottom edge exactly when the bar is gone.
  const hidesTabBar = (route: RouteProp<ParamListBase>) => {
    // The name of the screen within the tab's own stack, not of the tab. It is undefined until
    // that stack has state or was given a target, and then the bar is shown.
    const shown = getFocusedRouteNameFromRoute(route);
    // A colleague's worklist has an action bar of its own: in landscape there is no room for both.
    return HIDE_TAB_BAR_SCREENS.some(name => name === shown) || (isLandscape && shown === Screens.COLLEAGUE_WORKLIST);
  };

  // Runs on every press of the worklist tab, also when that tab is already open, so a nurse who
  // has browsed to another day gets back to today. The default isn't prevented, so the press still
  // switches tabs.
  const showToday = () => dispatch(setSelectedDate(DateFormatter.formatToInternationalDate()));

  return (
    <>
      <Tab.Navigator
        backBehavior="history"
        // `NavRoot` already applies these insets.
        safeAreaInsets={{ left: 0, right: 0 }}
        screenLayout={props => (
          <AboveNavigationBar isAtEdge={hidesTabBar(props.route)}>
            <TabBoundary {...props} />
          </AboveNavigationBar>
        )}
        screenOptions={({ route }) => ({
          headerShown: false,
          tabBarHideOnKeyboard: true,
          tabBarActiveTintColor: colors.primary,
          tabBarInactiveTintColor: colors.headerText,
          tabBarLabelPosition: 'below-icon',
          tabBarLabelStyle: Typography.fontStyleSmall,
          tabBarStyle: hidesTabBar(route)
            ? { display: 'none' }
            : { backgroundColor: colors.headerBackground, borderTopWidth: 0, height: TAB_BAR_HEIGHT + bottom },
        })}
      >
        {tabs.map(({ name, component, label, icon }) => (
          <Tab.Screen
            key={name}
            name={name}
            component={component}
            listeners={name === Screens.WORKLIST_STACK_NAVIGATOR ? { tabPress: showToday } : undefined}
            options={{
              tabBarLabel: t(label),
              tabBarBadge: name === Screens.MENU_STACK_NAVIGATOR && noticeCount > 0 ? noticeCount : undefined,
              // The library passes the active or inactive tint from the screen options. Its type
              // also allows platform colours, but here both tints come from the theme, hence the
              // cast.
              tabBarIcon: ({ color }) => mapToIcon(icon, LayoutConstants.ICON_SIZE.XS, color as string),
              // The library's own button shows no press feedback in a browser, and its `href` would reload the app. Its
              // `onLongPress` does nothing, but would swallow a slow press.
              tabBarButton: ({ href: _address, onLongPress: _longPress, ...props }) => (
                <Pressable {...(props as PressableProps)} />
              ),
              tabBarButtonTestID: `${TestIds.bottomTab.TAB_BAR_ITEM}_${name}`,
            }}
          />
        ))}
      </Tab.Navigator>
      <SyncLoadingModal />
    </>
  );
};
