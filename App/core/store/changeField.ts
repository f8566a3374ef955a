import { original } from '@reduxjs/toolkit';

/**
 * For the fields of a slice that hold many records. `change` gets the plain ones, as they were when the reducer was
 * called: drafts of them all would make one change slower the more are stored.
 */
export function changeField<State extends object, Field extends keyof State>(
  state: State,
  field: Field,
  change: (stored: State[Field]) => State[Field],
) {
  state[field] = change((original<object>(state) as State)[field]);
}
