import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  type NavigationAction,
  type NavigationContainerRef,
  type ParamListBase,
} from '@react-navigation/native';
import type { ParametersOf } from './routes';
import { Screens, TAB_STACKS } from './Screens';

/** The root container, which `attachNavigation` sets. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

/**
 * The `ref` of the root container. It never removes one: when Android makes the window anew, the old container goes after
 * the new one has come.
 */
export const attachNavigation = (container: NavigationContainerRef<ParamListBase> | null): void => {
  if (container) {
    navigationRef.current = container;
  }
};

/** A navigation, and what follows it in the tabs. */
type Step = NavigationAction & { next?: NavigationAction };

const getScreens = () => navigationRef.getRootState()?.routes ?? [];

/** The key of a tab's stack, once that tab has been opened. */
const findStack = (tab: Screens): string | undefined =>
  getScreens()
    .find(({ name }) => name === Screens.BOTTOM_TAB_NAVIGATOR)
    ?.state?.routes.find(({ name }) => name === tab)?.state?.key;

/** For code outside of components. Does nothing until the first screen is mounted. */
export const NavigationService = {
  /** Also repeats what a form has held back. */
  dispatch(step: Step) {
    if (!navigationRef.isReady()) {
      return;
    }
    navigationRef.dispatch(step);
    // Not while a form or the lock, which lies over the tabs, holds back the first step.
    if (step.next && getScreens().at(-1)?.name === Screens.BOTTOM_TAB_NAVIGATOR) {
      navigationRef.dispatch(step.next);
    }
  },

  /**
   * Goes back to the screen when it is open, else opens it. A screen of another navigator is reached under that
   * navigator's name, with { screen, params }; a tab's stack is reached from everywhere.
   */
  navigate<Name extends Screens>(name: Name, ...[parameters]: ParametersOf<Name>) {
    const { screen, params } = (parameters ?? {}) as { screen?: Screens; params?: object };
    const inner = screen && { screen, params, pop: true };
    if (!TAB_STACKS.includes(name)) {
      NavigationService.dispatch(CommonActions.navigate(name, inner ?? parameters, { pop: true }));
      return;
    }
    const showTab = (inTab?: object) =>
      CommonActions.navigate(Screens.BOTTOM_TAB_NAVIGATOR, { screen: name, params: inTab }, { pop: true });
    const target = findStack(name);
    if (screen && target) {
      // A step of its own: forms can't hold back what a navigator takes from its parameters.
      const next = { ...CommonActions.navigate(screen, params, { pop: true }), target };
      NavigationService.dispatch({ ...showTab(), next });
    } else {
      // Not `initial`: in a tab that wasn't opened before, the screen would have nothing to go back to.
      NavigationService.dispatch(showTab(inner && { ...inner, initial: false }));
    }
  },

  /** Makes the screen the only one: there is no way back to those before it. */
  navigateAndReset: <Name extends Screens>(name: Name, ...[params]: ParametersOf<Name>) =>
    NavigationService.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] })),

  replace: <Name extends Screens>(name: Name, ...[params]: ParametersOf<Name>) =>
    NavigationService.dispatch(StackActions.replace(name, params)),

  /** The innermost screen that the nurse sees. */
  getCurrentRouteName: (): string | undefined =>
    navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined,
};
