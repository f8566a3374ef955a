import type { Reducer } from '@reduxjs/toolkit';
import { userChanged } from '#/core/auth/authActions';
import { LOGOUT_FULFILLED } from '#/core/store/actionTypes';

/** Data of a nurse doesn't outlive her: signing out or another nurse's sign-in starts the slice anew. */
export function resettableReducer<S>(reducer: Reducer<S>): Reducer<S> {
  return (state, action) => {
    const isOver = action.type === LOGOUT_FULFILLED || userChanged.match(action);
    return reducer(isOver ? undefined : state, action);
  };
}
