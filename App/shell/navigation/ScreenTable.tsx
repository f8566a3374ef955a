import type { ParamListBase } from '@react-navigation/native';
import type { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import type { ScreenProps } from '#/core/navigation/routes';
import type { Screens } from '#/core/navigation/Screens';

/** Screens by their route. Each takes the `route` and `navigation` of its own route, or nothing. */
export type ScreenTable = { [Name in Screens]?: ComponentType<ScreenProps<Name>> };

type Stack = ReturnType<typeof createNativeStackNavigator<ParamListBase>>;

/** A stack's screens, in the order of the table: the first is the one it opens on. */
export const renderScreens = (Stack: Stack, table: ScreenTable) =>
  Object.entries(table).map(([name, component]) => (
    <Stack.Screen key={name} name={name} component={component as ComponentType} />
  ));

/** Screens that slide up from below, over the one that opens them. */
export const MODAL_OPTIONS = { presentation: 'modal', animation: 'slide_from_bottom' } as const;
