import {
  CommonActions,
  type NavigationAction,
  type ParamListBase,
  type Router,
  type StackNavigationState,
} from '@react-navigation/native';
import { Screens } from '#/core/navigation/Screens';

type State = StackNavigationState<ParamListBase>;

/** Removes the lock screens. The screens below them show again, or the tabs if there were none. */
export const leaveLock = { type: 'LEAVE_LOCK' } as const;

const findLocked = ({ routes }: Pick<State, 'routes'>) => routes.findIndex(({ name }) => name === Screens.LOCKED);

export const isLockOpen = (state: State) => findLocked(state) !== -1;

/**
 * Keeps the Locked screen open until `leaveLock`, with nothing but the PIN screen above it. Without this, work that
 * began before the lock could end in a navigation that closes the Locked screen.
 */
export const lockRouter = <Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    const index = findLocked(state);
    if (index === -1) {
      return original.getStateForAction(state, action, options);
    }
    if (action.type === leaveLock.type) {
      const routes = state.routes.slice(0, index);
      return routes.length > 0
        ? { ...state, routes, index: index - 1 }
        : { routes: [{ name: Screens.BOTTOM_TAB_NAVIGATOR }] };
    }
    const next = original.getStateForAction(state, action, options);
    const isKept = next?.routes.every(({ key, name }, position) =>
      position <= index ? key === state.routes[position]?.key : name === Screens.ENTER_PIN,
    );
    return next === null || (isKept && next.routes.length > index) ? next : state;
  },

  getStateForRouteFocus: (state, key) => (isLockOpen(state) ? state : original.getStateForRouteFocus(state, key)),
});

export const openLock = CommonActions.navigate(Screens.LOCKED);
