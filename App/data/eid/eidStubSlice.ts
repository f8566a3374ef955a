import { createSlice, isAnyOf, type PayloadAction, type Reducer } from '@reduxjs/toolkit';
import type { EidData } from '#/foundation/records/EidData';
import { readCard, readCardForStub } from './eidAsyncThunks';

/** Lets developers try the screens that follow a card without a reader. */
export interface EidStubState {
  enabled: boolean;
  /** The card that a reading returns while the stub is enabled: typed in, or copied from the last real card. */
  stubEidData?: EidData;
}

const initialEidStubState: EidStubState = { enabled: false };

const eidStubSlice = createSlice({
  name: 'eidStub',
  initialState: initialEidStubState,
  reducers: {
    setEnabled(state, { payload }: PayloadAction<boolean>) {
      state.enabled = payload;
    },
    setStubEidData(state, { payload }: PayloadAction<EidData>) {
      state.stubEidData = payload;
    },
  },
  extraReducers: builder =>
    builder.addMatcher(isAnyOf(readCard.fulfilled, readCardForStub.fulfilled), (state, { payload }) => {
      state.stubEidData = payload.eidData ?? state.stubEidData;
    }),
});

export const { setEnabled, setStubEidData } = eidStubSlice.actions;
export const eidStubReducer: Reducer<EidStubState> = eidStubSlice.reducer;
