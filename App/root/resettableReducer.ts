import type { Reducer } from '@reduxjs/toolkit';
import { userChanged } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';

/** Resets the slice when the nurse signs out or another one signs in. */
export function resettableReducer<S>(reducer: Reducer<S>): Reducer<S> {
  return (state, action) => {
    const isReset = logout.fulfilled.match(action) || userChanged.match(action);
    return reducer(isReset ? undefined : state, action);
  };
}
