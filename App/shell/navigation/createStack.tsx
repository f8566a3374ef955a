import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { PatientScreenProvider } from '#/features/context/PatientContext';
import { screens } from './screens';
import { MODAL_OPTIONS, renderScreens, type ScreenTable } from './ScreenTable';
import { MODAL_ROUTES, STACK_ROUTES, type SharedScreen, type SharingStack } from './stackRoutes';

const pick = (names: SharedScreen[]): ScreenTable => Object.fromEntries(names.map(name => [name, screens[name]]));

/** Shared screens for a stack; children of its navigator. */
export const renderRoutes = (Stack: Parameters<typeof renderScreens>[0], routes: readonly SharedScreen[]) => [
  ...renderScreens(Stack, pick(routes.filter(route => !MODAL_ROUTES.includes(route)))),
  <Stack.Group key="modal" screenOptions={MODAL_OPTIONS}>
    {renderScreens(Stack, pick(routes.filter(route => MODAL_ROUTES.includes(route))))}
  </Stack.Group>,
];

/** Call it once, outside of components: an element that stays the same isn't rendered again with its parent. */
export function createStack(name: SharingStack) {
  const Stack = createNativeStackNavigator<ParamListBase>();
  return (
    <Stack.Navigator
      screenOptions={LayoutConstants.SCREEN_OPTIONS}
      screenLayout={({ children }) => <PatientScreenProvider>{children}</PatientScreenProvider>}
    >
      {renderRoutes(Stack, STACK_ROUTES[name])}
    </Stack.Navigator>
  );
}
