import type { RootState } from '#/core/store/RootState';
import { selectPersonId } from './userSelectors';

/**
 * Remembers who is signed in, and tells later whether she still is. An answer that comes after she has left isn't for
 * whoever signs in next.
 */
export function rememberNurse(getState: () => RootState): () => boolean {
  const nurse = selectPersonId(getState());
  return () => selectPersonId(getState()) === nurse;
}
