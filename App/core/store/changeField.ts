import { original } from '@reduxjs/toolkit';
import equal from 'fast-deep-equal/es6';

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

/** Stores an answer of the server. One that brings nothing new leaves the stored object, so that nothing renders again. */
export function storeAnswer<State extends object, Field extends keyof State>(
  state: State,
  field: Field,
  answer: State[Field],
) {
  changeField(state, field, stored => (equal(stored, answer) ? stored : answer));
}
