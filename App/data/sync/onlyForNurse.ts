import type { RootState } from '../../core/store/RootState';
import { getNurse } from './carryOutChange';

/** An answer that comes after the nurse has left isn't for whoever signs in next: nothing instead. */
export async function onlyForNurse<Answer>(
  getState: () => RootState,
  ask: () => Promise<Answer>,
): Promise<Answer | undefined> {
  const nurse = getNurse(getState());
  const answer = await ask();
  return getNurse(getState()) === nurse ? answer : undefined;
}
