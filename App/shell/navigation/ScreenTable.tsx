import type { ParamListBase } from '@react-navigation/native';
import type { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import type { Routes, ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';

/** Screens by their route. Each takes the `route` and `navigation` of its own route, or nothing. */
export type ScreenTable = { [Name in Screens]?: ComponentType<ScreenProps<Name>> };

type Stack = ReturnType<typeof createNativeStackNavigator<ParamListBase>>;

/**
 * Without an id for each patient, opening a form for one patient would reuse the open form of another, with what was
 * entered there.
 */
const SCREEN_IDS: Partial<Record<string, (given: { params?: object }) => string | undefined>> = {
  [Screens.CREATE_VISIT_FORM]: ({ params }) => (params as Routes['CreateVisitForm'] | undefined)?.patient.resourceId,
};

/** A stack's screens, in the order of the table: the first is the one it opens on. */
export const renderScreens = (Stack: Stack, table: ScreenTable) =>
  Object.entries(table).map(([name, component]) => (
    <Stack.Screen key={name} name={name} component={component as ComponentType} getId={SCREEN_IDS[name]} />
  ));

/** Screens that slide up from below, over the one that opens them. */
export const MODAL_OPTIONS = { presentation: 'modal', animation: 'slide_from_bottom' } as const;
