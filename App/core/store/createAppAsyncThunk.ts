import { createAsyncThunk } from '@reduxjs/toolkit';
import { toTransportError } from '#/core/http/transportErrors';
import type { AppDispatch, RootState } from './RootState';
import type { StoreServices } from './StoreServices';

const createTyped = createAsyncThunk.withTypes<{
  state: RootState;
  dispatch: AppDispatch;
  rejectValue: unknown;
  extra: StoreServices;
}>();

/**
 * Creates every thunk of the app; its type is the slice's name and its own, joined by a slash. `unwrap` also fails with
 * a `TransportError` when the thunk has thrown it: without its `reason`, a cancelled one would show an error message.
 */
export const createAppAsyncThunk = ((...[type, create, options]: Parameters<typeof createAsyncThunk>) =>
  createAsyncThunk(type, create, { serializeError: toTransportError, ...options })) as typeof createTyped;
