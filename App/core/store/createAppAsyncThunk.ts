import { createAsyncThunk, type GetThunkAPI } from '@reduxjs/toolkit';
import { toTransportError } from '#/core/http/transportErrors';
import type { AppDispatch, RootState } from './RootState';
import type { StoreServices } from './StoreServices';

interface AppThunkConfig {
  state: RootState;
  dispatch: AppDispatch;
  rejectValue: unknown;
  extra: StoreServices;
}

export type AppThunkApi = GetThunkAPI<AppThunkConfig>;

const createTyped = createAsyncThunk.withTypes<AppThunkConfig>();

/**
 * Creates every thunk of the app; its type is the slice's name and its own, joined by a slash. `unwrap` also fails with
 * a `TransportError` when the thunk has thrown it: without its `reason`, a cancelled one would show an error message.
 */
export const createAppAsyncThunk = ((...[type, create, options]: Parameters<typeof createAsyncThunk>) =>
  createAsyncThunk(type, create, { serializeError: toTransportError, ...options })) as typeof createTyped;
