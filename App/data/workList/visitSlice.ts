import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** Outlasts the app lock: while the visit stays open, a card still has to be its patient's. */
export interface VisitState {
  /** The visit that is open on its detail screen. */
  activeVisitResourceId?: string;
}

const initialVisitState: VisitState = {};

const visitSlice = createSlice({
  name: 'visit',
  initialState: initialVisitState,
  reducers: {
    setActiveVisitResourceId(state, { payload }: PayloadAction<string | undefined>) {
      state.activeVisitResourceId = payload;
    },
  },
});

export const { setActiveVisitResourceId } = visitSlice.actions;
export const visitReducer = visitSlice.reducer;
