import {
  CommonActions,
  StackActions,
  StackRouter,
  type NavigationAction,
  type ParamListBase,
  type StackNavigationState,
} from '@react-navigation/native';
import { expect, it } from 'vitest';
import { Screens } from '#/core/navigation/Screens';
import { leaveLock, lockRouter, openLock } from './lockRouter';

const { BOTTOM_TAB_NAVIGATOR: TABS, EID_STACK_NAVIGATOR: EID, LOCKED, ENTER_PIN } = Screens;
const options = { routeNames: [TABS, EID, LOCKED, ENTER_PIN], routeParamList: {}, routeGetIdList: {} };

/** The signed-in stack without its screens. */
function openStack(...names: Screens[]) {
  const original = StackRouter({});
  const router = { ...original, ...lockRouter<NavigationAction>(original as never) };
  let state = router.getRehydratedState({ routes: names.map(name => ({ name })) }, options);
  const update = (next: unknown) => {
    state = router.getRehydratedState((next ?? state) as typeof state, options);
  };
  return {
    send: (action: NavigationAction) => update(router.getStateForAction(state, action as never, options)),
    /** A screen inside the tabs changed, which brings the tabs to the front. */
    changeInsideTabs: () =>
      update(router.getStateForRouteFocus(state as StackNavigationState<ParamListBase>, state.routes[0]!.key)),
    getNames: () => state.routes.map(({ name }) => name),
  };
}

it.each([
  ['another screen opens', CommonActions.navigate(EID)],
  ['the app returns to its tabs', CommonActions.navigate(TABS, undefined, { pop: true })],
  ['the screens are replaced', CommonActions.reset({ index: 0, routes: [{ name: TABS }] })],
  ['the nurse presses back', CommonActions.goBack()],
  ['all screens close', StackActions.popToTop()],
])('stays locked when %s', (_, action) => {
  const stack = openStack(TABS, LOCKED);
  stack.send(action);
  stack.changeInsideTabs();
  expect(stack.getNames()).toEqual([TABS, LOCKED]);
});

it('lets the nurse open the PIN screen and go back, but opens no other screen', () => {
  const stack = openStack(TABS, EID, LOCKED);
  stack.send(CommonActions.navigate(ENTER_PIN));
  stack.send(CommonActions.navigate(EID));
  expect(stack.getNames()).toEqual([TABS, EID, LOCKED, ENTER_PIN]);
  stack.send(CommonActions.goBack());
  expect(stack.getNames()).toEqual([TABS, EID, LOCKED]);
});

it('returns to the screens that were locked, or starts on the tabs', () => {
  const stack = openStack(TABS, EID);
  stack.send(openLock);
  stack.send(CommonActions.navigate(ENTER_PIN));
  stack.send(leaveLock);
  expect(stack.getNames()).toEqual([TABS, EID]);

  const started = openStack(LOCKED, ENTER_PIN);
  started.send(leaveLock);
  expect(started.getNames()).toEqual([TABS]);
});
