import { StackRouter, type NavigationAction, type NavigationState } from '@react-navigation/native';
import { afterEach, expect, it } from 'vitest';
import { navigationRef, NavigationService } from './NavigationService';
import { Screens } from './Screens';

afterEach(() => {
  navigationRef.current = null;
});

/** The root container with one stack in it, without rendering any screen. */
function openStack(...names: Screens[]) {
  const options = {
    routeNames: [Screens.WORKLIST_OVERVIEW, Screens.VISIT_DETAIL, Screens.HELP, Screens.LOCKED],
    routeParamList: {},
    routeGetIdList: {},
  };
  const router = StackRouter({});
  let state: NavigationState = router.getRehydratedState({ routes: names.map(name => ({ name })) }, options);
  navigationRef.current = {
    isReady: () => true,
    getCurrentRoute: () => state.routes[state.index],
    dispatch(action: NavigationAction) {
      const next = router.getStateForAction(state as never, action as never, options);
      state = router.getRehydratedState(next as never, options);
    },
  } as unknown as typeof navigationRef.current;
  return () => state.routes.map(({ name }) => name);
}

it('does nothing before the first screen is there', () => {
  NavigationService.navigate(Screens.HELP);
  NavigationService.navigateAndReset(Screens.LOCKED);
  expect(NavigationService.getCurrentRouteName()).toBeUndefined();
});

it('goes back to a screen that is open and opens one that is not', () => {
  const getRoutes = openStack(Screens.WORKLIST_OVERVIEW, Screens.VISIT_DETAIL);
  NavigationService.navigate(Screens.HELP);
  expect(getRoutes()).toEqual([Screens.WORKLIST_OVERVIEW, Screens.VISIT_DETAIL, Screens.HELP]);
  NavigationService.navigate(Screens.WORKLIST_OVERVIEW);
  expect(getRoutes()).toEqual([Screens.WORKLIST_OVERVIEW]);
});

it('replaces one screen, or all of them', () => {
  const getRoutes = openStack(Screens.WORKLIST_OVERVIEW, Screens.VISIT_DETAIL);
  NavigationService.replace(Screens.HELP);
  expect(getRoutes()).toEqual([Screens.WORKLIST_OVERVIEW, Screens.HELP]);
  NavigationService.navigateAndReset(Screens.LOCKED);
  expect(getRoutes()).toEqual([Screens.LOCKED]);
  expect(NavigationService.getCurrentRouteName()).toBe('Locked');
});
