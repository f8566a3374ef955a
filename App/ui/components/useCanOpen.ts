import { CommonActions, useNavigation, useNavigationState } from '@react-navigation/native';
import { createContext, useContext } from 'react';

import { NavigationService } from '#/core/navigation/NavigationService';
import type { ParametersOf, Routes } from '#/core/navigation/routes';
import type { Screens } from '#/core/navigation/Screens';

export interface OtherStack {
  name: typeof Screens.WORKLIST_STACK_NAVIGATOR | typeof Screens.MORE_STACK_NAVIGATOR;
  routes: readonly Screens[];
}

/** The stacks of other tabs that the nurse can see, with their screens. */
export const OtherStacksContext = createContext<readonly OtherStack[]>([]);

/**
 * Returns a function that opens a screen: in the current stack if it has that screen, else in the worklist's or the
 * More stack. If none of them has it, the result is undefined and the caller must hide its button.
 *
 *     const openReminders = useCanOpen()(Screens.REMINDER_OVERVIEW);
 *     … onPress={openReminders && (() => openReminders({ patientId }))}
 */
export const useCanOpen = () => {
  const navigation = useNavigation();
  const currentRoutes = useNavigationState(({ routeNames }) => routeNames as string[]);
  const stacks = useContext(OtherStacksContext);

  return <Name extends Screens>(screen: Name): ((...parameters: ParametersOf<Name>) => void) | undefined => {
    if (currentRoutes.includes(screen)) {
      return (...[params]) => navigation.dispatch(CommonActions.navigate(screen, params));
    }
    const stack = stacks.find(({ routes }) => routes.includes(screen));
    return (
      stack &&
      ((...[params]) => NavigationService.navigate(stack.name, { screen, params } as Routes[typeof stack.name]))
    );
  };
};
