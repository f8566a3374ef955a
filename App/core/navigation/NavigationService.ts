import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  type ParamListBase,
} from '@react-navigation/native';
import type { Screens } from './Screens';

/** Attached to the root container. */
export const navigationRef = createNavigationContainerRef<ParamListBase>();

function dispatch(action: Parameters<typeof navigationRef.dispatch>[0]) {
  if (navigationRef.isReady()) {
    navigationRef.dispatch(action);
  }
}

/** For code outside the screens. Does nothing until the first screen is there. */
export const NavigationService = {
  /**
   * Goes back to the screen when it is open, else opens it. A screen of another navigator is reached under that
   * navigator's name, with { screen, params }.
   */
  navigate(name: Screens, params?: object) {
    const isNested = params !== undefined && 'screen' in params;
    dispatch(CommonActions.navigate(name, isNested ? { pop: true, ...params } : params, { pop: true }));
  },

  /** Makes the screen the only one: there is no way back to those before it. */
  navigateAndReset: (name: Screens, params?: object) =>
    dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] })),

  replace: (name: Screens, params?: object) => dispatch(StackActions.replace(name, params)),

  /** The innermost screen that the nurse sees. */
  getCurrentRouteName: (): string | undefined =>
    navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined,
};
