import { createSlice, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';
import { DateFormatter } from '#/foundation/util/DateFormatter';

/** The names of thunks that this layer can't import. */
export const INITIALIZE = 'app/initialize';
export const INITIALIZE_ONLINE = 'app/initializeOnline';

/** What the start-up is doing; a flag is absent until it is first set in this run. */
export interface AppState {
  apiConfigured?: boolean;
  initializing?: boolean;
  initializingOnline?: boolean;
  /** The day of the last unlock. */
  day?: string;
  /**
   * Whether the stored worklist may be shown. At the first start of the day it waits for the server, as colleagues may
   * have taken over some of its visits, but not for long.
   */
  canShowDay?: boolean;
}

const initialState: AppState = {};

const isPending = (operation: string) => (action: UnknownAction) => action.type === `${operation}/pending`;
const isSettled = (operation: string) => (action: UnknownAction) =>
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
      .addMatcher(isPending(INITIALIZE), state => {
        state.initializing = true;
        const today = DateFormatter.formatToInternationalDate();
        if (state.day !== today) {
          state.day = today;
          state.canShowDay = false;
        }
      })
      .addMatcher(isSettled(INITIALIZE), state => {
        state.initializing = false;
      })
      .addMatcher(isPending(INITIALIZE_ONLINE), state => {
        state.initializingOnline = true;
      })
      .addMatcher(isSettled(INITIALIZE_ONLINE), state => {
        state.initializingOnline = false;
        state.canShowDay = true;
      }),
});

export const { setApiConfigured, startUpTakesLong } = appSlice.actions;
export const appReducer = appSlice.reducer;
