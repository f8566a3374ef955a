import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { Screens } from '#/core/navigation/Screens';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { screens } from './screens';
import { MODAL_OPTIONS, renderScreens, type ScreenTable } from './ScreenTable';
import { MODAL_ROUTES, STACK_ROUTES, type SharingStack } from './stackRoutes';

/** The routes that a stack can open. */
export const getRoutes = (stack: SharingStack): Screens[] => STACK_ROUTES[stack].filter(name => name in screens);

/** Without the screen that it opens on, a stack leads nowhere. */
export const canStart = (stack: SharingStack): boolean => getRoutes(stack)[0] === STACK_ROUTES[stack][0];

const pick = (names: Screens[]): ScreenTable => Object.fromEntries(names.map(name => [name, screens[name]]));

/** Shared screens for a stack; children of its navigator. */
export const renderRoutes = (Stack: Parameters<typeof renderScreens>[0], routes: readonly Screens[]) => [
  ...renderScreens(Stack, pick(routes.filter(route => !MODAL_ROUTES.includes(route)))),
  <Stack.Group key="modal" screenOptions={MODAL_OPTIONS}>
    {renderScreens(Stack, pick(routes.filter(route => MODAL_ROUTES.includes(route))))}
  </Stack.Group>,
];

/** The stack with its screens. Create it once: then a change around it draws again only what reads that change. */
export function createStack(name: SharingStack) {
  const Stack = createNativeStackNavigator<ParamListBase>();
  return (
    <Stack.Navigator screenOptions={LayoutConstants.SCREEN_OPTIONS}>
      {renderRoutes(Stack, getRoutes(name))}
    </Stack.Navigator>
  );
}
