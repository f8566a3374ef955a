import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute, type ParamListBase, type RouteProp } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessRightUtil, type HeldRights } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_WORKLIST } from '#/core/accessRights/accessRightLists';
import { HIDE_TAB_BAR_SCREENS, Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { setSelectedDate } from '#/data/workList/workListActions';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { TestIds } from '#/ui/testIds/TestIds';
import { SyncLoadingModal } from '#/shell/sync/SyncLoadingModal';
import { MenuStackNavigator } from './MenuStackNavigator';
import { RightsPage } from './RightsPage';
import { WorkListStackNavigator } from './WorkListStackNavigator';

const TAB_BAR_HEIGHT = 60;
const Tab = createBottomTabNavigator<ParamListBase>();

interface TabItem {
  name: Screens;
  component: ComponentType;
  label: 'worklist' | 'more' | 'search' | 'menu';
  icon: IconType;
  isShown: (held: HeldRights) => boolean;
}

/** In their order; the first one shown is the one that opens. */
const TABS: TabItem[] = [
  {
    name: Screens.WORKLIST_STACK_NAVIGATOR,
    component: WorkListStackNavigator,
    label: 'worklist',
    icon: IconType.CALENDAR,
    isShown: held => AccessRightUtil.hasAccess(held, DISPLAY_WORKLIST),
  },
  {
    // In the worklist's place, so that nothing jumps when it comes.
    name: Screens.WORKLIST_STACK_NAVIGATOR,
    component: RightsPage,
    label: 'worklist',
    icon: IconType.CALENDAR,
    isShown: held => held === undefined,
  },
  {
    name: Screens.MENU_STACK_NAVIGATOR,
    component: MenuStackNavigator,
    label: 'menu',
    icon: IconType.MENU,
    isShown: () => true,
  },
];

const hidesTabBar = (route: RouteProp<ParamListBase>) =>
  HIDE_TAB_BAR_SCREENS.some(name => name === getFocusedRouteNameFromRoute(route));

export const BottomTabNavigator = () => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const colors = useColors();
  const { bottom } = useSafeArea();
  const held = useAppSelector(selectUserPermissions);

  const showToday = () => dispatch(setSelectedDate(DateFormatter.formatToInternationalDate()));

  return (
    <>
      <Tab.Navigator
        backBehavior="history"
        screenOptions={({ route }) => ({
          headerShown: false,
          freezeOnBlur: true,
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
        {TABS.filter(({ isShown }) => isShown(held)).map(({ name, component, label, icon }) => (
          <Tab.Screen
            key={name}
            name={name}
            component={component}
            listeners={name === Screens.WORKLIST_STACK_NAVIGATOR ? { tabPress: showToday } : undefined}
            options={{
              tabBarLabel: t(label),
              tabBarIcon: ({ color }) => mapToIcon(icon, LayoutConstants.ICON_SIZE.XS, color as string),
              tabBarButtonTestID: `${TestIds.bottomTab.TAB_BAR_ITEM}_${name}`,
            }}
          />
        ))}
      </Tab.Navigator>
      <SyncLoadingModal />
    </>
  );
};
