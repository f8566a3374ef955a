import { createSlice, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';
import { INITIALIZE, INITIALIZE_ONLINE } from '#/core/store/actionTypes';

/** What the start-up is doing; a flag is absent until it is first set in this run. */
export interface AppState {
  apiConfigured?: boolean;
  initializing?: boolean;
  initializingOnline?: boolean;
  /** The first start-up of this run has ended or takes too long. Before, a visit may have gone to a colleague. */
  canShowDay?: boolean;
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
    startUpTakesLong(state) {
      state.canShowDay = true;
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
        state.canShowDay = true;
      }),
});

export const { setApiConfigured, startUpTakesLong } = appSlice.actions;
export const appReducer = appSlice.reducer;
