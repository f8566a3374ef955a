import { original } from '@reduxjs/toolkit';

/**
 * For fields that contain many records. `change` gets the objects as they were when the reducer was called, not Immer's
 * drafts of them, which would make a change slower with every stored record.
 */
export function changeField<State extends object, Field extends keyof State>(
  state: State,
  field: Field,
  change: (stored: State[Field]) => State[Field],
) {
  state[field] = change((original<object>(state) as State)[field]);
}
