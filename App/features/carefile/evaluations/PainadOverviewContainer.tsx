/*
 * Shows the shared overview for the PAINAD scale. Adding opens its form with the route params plus
 * the callback that reloads this list.
 */
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { PAINAD } from './EvaluationScale';
import { ScaleOverviewContainer } from './ScaleOverviewContainer';

export const PainadOverviewContainer = ({ route, navigation }: ScreenProps<'PainadOverview'>) => (
  <ScaleOverviewContainer
    scale={PAINAD}
    patientResourceId={route.params.patientResourceId}
    onAdd={onSaved => navigation.navigate(Screens.PAINAD_FORM, { ...route.params, onSaved })}
  />
);
