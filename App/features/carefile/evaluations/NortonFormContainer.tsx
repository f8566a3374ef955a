/*
 * Opens the shared scale form with the Norton scale and the params of its own route.
 */
import type { ScreenProps } from '#/core/navigation/routes';
import { NORTON } from './EvaluationScale';
import { ScaleFormContainer } from './ScaleFormContainer';

export const NortonFormContainer = ({ route }: ScreenProps<'NortonForm'>) => (
  <ScaleFormContainer scale={NORTON} params={route.params} />
);
