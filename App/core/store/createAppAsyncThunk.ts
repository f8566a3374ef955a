import { createAsyncThunk } from '@reduxjs/toolkit';
import type { AppDispatch, RootState } from './RootState';
import type { StoreServices } from './StoreServices';

/** Creates every thunk of the app; its type is the slice's name and its own, joined by a slash. */
export const createAppAsyncThunk = createAsyncThunk.withTypes<{
  state: RootState;
  dispatch: AppDispatch;
  rejectValue: unknown;
  extra: StoreServices;
}>();
