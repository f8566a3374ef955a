import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

export interface ConnectionState {
  /** Whether the back end answers; absent until the app begins to ask. */
  connected?: boolean;
}

const initialState: ConnectionState = {};

const connectionSlice = createSlice({
  name: 'connection',
  initialState,
  reducers: {
    setConnection(state, { payload }: PayloadAction<boolean>) {
      state.connected = payload;
    },
  },
});

export const { setConnection } = connectionSlice.actions;
export const connectionReducer = connectionSlice.reducer;
