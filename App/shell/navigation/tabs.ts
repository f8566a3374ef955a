/*
 * Decides which tabs the nurse sees and which stacks can lend a screen to another. Her rights come
 * from the store, and each entry of `TABS` judges them with its own `isShown`. `useTabs` keeps the
 * entries that pass, and `useOpenStacks` derives the lending stacks from that result, so a hidden
 * tab never lends its screens.
 */
import { useMemo, type ComponentType } from 'react';
import { AccessRightUtil, type GrantedRights } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_WORKLIST } from '#/core/accessRights/accessRightLists';
import { hasMoreTab } from '#/core/accessRights/hasMoreTab';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { IconType } from '#/foundation/theme/IconType';
import type { OtherStack } from '#/ui/components/useCanOpen';
import { MenuStackNavigator } from './MenuStackNavigator';
import { AdministrativeStackNavigator, MoreStackNavigator } from './PatientStackNavigators';
import { RightsPage } from './RightsPage';
import { STACK_ROUTES } from './stackRoutes';
import { WorkListStackNavigator } from './WorkListStackNavigator';

const { ADMINISTRATIVE_STACK_NAVIGATOR, MENU_STACK_NAVIGATOR, MORE_STACK_NAVIGATOR, WORKLIST_STACK_NAVIGATOR } =
  Screens;

/**
 * Two entries may share a `name`, as the worklist and its placeholder do, but only if their
 * `isShown` tests can't both pass for the same rights.
 */
interface TabItem {
  name: Screens;
  component: ComponentType;
  label: 'worklist' | 'more' | 'search' | 'menu';
  icon: IconType;
  isShown: (granted: GrantedRights) => boolean;
}

const hasWorkList = (granted: GrantedRights) => AccessRightUtil.hasAccess(granted, DISPLAY_WORKLIST);

/** In display order. The app opens on the first tab that is shown. */
const TABS: TabItem[] = [
  {
    name: WORKLIST_STACK_NAVIGATOR,
    component: WorkListStackNavigator,
    label: 'worklist',
    icon: IconType.CALENDAR,
    isShown: hasWorkList,
  },
  {
    // Takes the worklist's place until the rights are loaded, so that the tabs don't move.
    name: WORKLIST_STACK_NAVIGATOR,
    component: RightsPage,
    label: 'worklist',
    icon: IconType.CALENDAR,
    // `undefined` means that the rights aren't loaded yet, which differs from loaded rights that
    // grant nothing.
    isShown: granted => granted === undefined,
  },
  {
    name: MORE_STACK_NAVIGATOR,
    component: MoreStackNavigator,
    label: 'more',
    icon: IconType.OPTIONS,
    isShown: hasMoreTab,
  },
  {
    name: ADMINISTRATIVE_STACK_NAVIGATOR,
    component: AdministrativeStackNavigator,
    label: 'search',
    icon: IconType.SEARCH,
    // Once the rights are loaded, exactly one of the worklist and search tabs is shown. The first
    // test keeps search away until then.
    isShown: granted => granted !== undefined && !hasWorkList(granted),
  },
  {
    name: MENU_STACK_NAVIGATOR,
    component: MenuStackNavigator,
    label: 'menu',
    icon: IconType.MENU,
    // Whatever the rights, this tab remains, so the list is never empty.
    isShown: () => true,
  },
];

/** The tabs of the signed-in nurse. */
export const useTabs = (): TabItem[] => {
  const granted = useAppSelector(selectUserPermissions);
  // The same array is returned until the rights change, which lets the memo in `useOpenStacks`
  // hold.
  return useMemo(() => TABS.filter(({ isShown }) => isShown(granted)), [granted]);
};

/** Where `useCanOpen` looks for a screen that the current stack lacks. */
export const useOpenStacks = (): OtherStack[] => {
  const tabs = useTabs();
  // The placeholder bears the worklist's name without being its stack, hence the test on
  // `component`. The worklist comes before "More".
  return useMemo(
    () =>
      ([WORKLIST_STACK_NAVIGATOR, MORE_STACK_NAVIGATOR] as const)
        .filter(stack => tabs.some(({ name, component }) => name === stack && component !== RightsPage))
        .map(stack => ({ name: stack, routes: STACK_ROUTES[stack] })),
    [tabs],
  );
};
