/*
 * Shows the shared overview for the Norton scale. Adding opens its form with the route params plus
 * the callback that reloads this list.
 */
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { NORTON } from './EvaluationScale';
import { ScaleOverviewContainer } from './ScaleOverviewContainer';

export const NortonOverviewContainer = ({ route, navigation }: ScreenProps<'NortonOverview'>) => (
  <ScaleOverviewContainer
    scale={NORTON}
    patientResourceId={route.params.patientResourceId}
    onAdd={onSaved => navigation.navigate(Screens.NORTON_FORM, { ...route.params, onSaved })}
  />
);
