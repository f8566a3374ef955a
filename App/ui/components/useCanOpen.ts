import { CommonActions, useNavigation, useNavigationState } from '@react-navigation/native';
import { createContext, useContext } from 'react';

import { NavigationService } from '#/core/navigation/NavigationService';
import type { ParametersOf, Routes } from '#/core/navigation/routes';
import type { Screens } from '#/core/navigation/Screens';

export interface OpenStack {
  name: typeof Screens.WORKLIST_STACK_NAVIGATOR | typeof Screens.MORE_STACK_NAVIGATOR;
  routes: readonly Screens[];
}

/** The stacks of other tabs that the nurse has, with the screens that they can open. */
export const OpenStacks = createContext<readonly OpenStack[]>([]);

/**
 * Gives the way to a screen: in the stack around the caller, else in the worklist's or the More stack. Where there is
 * none, what leads to the screen isn't offered.
 *
 *     const openReminders = useCanOpen()(Screens.REMINDER_OVERVIEW);
 *     … onPress={openReminders && (() => openReminders({ patientId }))}
 */
export const useCanOpen = () => {
  const navigation = useNavigation();
  const here = useNavigationState(({ routeNames }) => routeNames as string[]);
  const stacks = useContext(OpenStacks);

  return <Name extends Screens>(screen: Name): ((...parameters: ParametersOf<Name>) => void) | undefined => {
    if (here.includes(screen)) {
      return (...[params]) => navigation.dispatch(CommonActions.navigate(screen, params));
    }
    const stack = stacks.find(({ routes }) => routes.includes(screen));
    return (
      stack &&
      ((...[params]) => NavigationService.navigate(stack.name, { screen, params } as Routes[typeof stack.name]))
    );
  };
};
