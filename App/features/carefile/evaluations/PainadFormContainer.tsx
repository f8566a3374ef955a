/*
 * Opens the shared scale form with the PAINAD scale and the params of its own route.
 */
import type { ScreenProps } from '#/core/navigation/routes';
import { PAINAD } from './EvaluationScale';
import { ScaleFormContainer } from './ScaleFormContainer';

export const PainadFormContainer = ({ route }: ScreenProps<'PainadForm'>) => (
  <ScaleFormContainer scale={PAINAD} params={route.params} />
);
