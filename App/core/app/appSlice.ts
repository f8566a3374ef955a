import { createSlice, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';
import { INITIALIZE, INITIALIZE_ONLINE } from '#/core/store/actionTypes';

/** What the start-up is doing; a flag is absent until it is first set in this run. */
export interface AppState {
  apiConfigured?: boolean;
  initializing?: boolean;
  initializingOnline?: boolean;
  /** The first start-up of this run has ended: what the phone holds is of today. */
  wasInitializedOnline?: boolean;
}

const initialState: AppState = {};

const starts = (operation: string) => (action: UnknownAction) => action.type === `${operation}/pending`;
const ends = (operation: string) => (action: UnknownAction) =>
  action.type === `${operation}/fulfilled` || action.type === `${operation}/rejected`;

const appSlice = createSlice({
  name: 'app',
  initialState,
  reducers: {
    setApiConfigured(state, { payload }: PayloadAction<boolean>) {
      state.apiConfigured = payload;
    },
  },
  extraReducers: builder =>
    builder
      .addMatcher(starts(INITIALIZE), state => {
        state.initializing = true;
      })
      .addMatcher(ends(INITIALIZE), state => {
        state.initializing = false;
      })
      .addMatcher(starts(INITIALIZE_ONLINE), state => {
        state.initializingOnline = true;
      })
      .addMatcher(ends(INITIALIZE_ONLINE), state => {
        state.initializingOnline = false;
        state.wasInitializedOnline = true;
      }),
});

export const { setApiConfigured } = appSlice.actions;
export const appReducer = appSlice.reducer;
