import type { Reducer } from '@reduxjs/toolkit';
import { userChanged } from '#/core/auth/authActions';
import { LOGOUT_FULFILLED } from '#/core/store/actionTypes';

/** Resets the slice when the nurse signs out or another one signs in. */
export function resettableReducer<S>(reducer: Reducer<S>): Reducer<S> {
  return (state, action) => {
    const isReset = action.type === LOGOUT_FULFILLED || userChanged.match(action);
    return reducer(isReset ? undefined : state, action);
  };
}
