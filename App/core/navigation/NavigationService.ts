import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  type ParamListBase,
} from '@react-navigation/native';
import type { ParametersOf } from './routes';
import { Screens, TAB_STACKS } from './Screens';

/** Attached to the root container. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

function dispatch(action: Parameters<typeof navigationRef.dispatch>[0]) {
  if (navigationRef.isReady()) {
    navigationRef.dispatch(action);
  }
}

/** For code outside of components. Does nothing until the first screen is mounted. */
export const NavigationService = {
  /**
   * Goes back to the screen when it is open, else opens it. A screen of another navigator is reached under that
   * navigator's name, with { screen, params }; a tab's stack is reached from everywhere.
   */
  navigate<Name extends Screens>(name: Name, ...[parameters]: ParametersOf<Name>) {
    const params: object | undefined = parameters && 'screen' in parameters ? { pop: true, ...parameters } : parameters;
    if (TAB_STACKS.includes(name)) {
      // Not `initial`: in a tab that wasn't opened before, the screen would have nothing to go back to.
      const inner = { screen: name, params: params && { initial: false, ...params } };
      dispatch(CommonActions.navigate(Screens.BOTTOM_TAB_NAVIGATOR, inner, { pop: true }));
    } else {
      dispatch(CommonActions.navigate(name, params, { pop: true }));
    }
  },

  /** Makes the screen the only one: there is no way back to those before it. */
  navigateAndReset: <Name extends Screens>(name: Name, ...[params]: ParametersOf<Name>) =>
    dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] })),

  replace: <Name extends Screens>(name: Name, ...[params]: ParametersOf<Name>) =>
    dispatch(StackActions.replace(name, params)),

  /** The innermost screen that the nurse sees. */
  getCurrentRouteName: (): string | undefined =>
    navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined,
};
