/*
 * Holds residences in one flat list that starts empty. An update puts its payload in place of the
 * list without merging, so entries absent from it are gone.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { Residence } from '#/foundation/records/Residence';
import { updateResidences } from './residenceActions';

export interface ResidenceState {
  residences: Residence[];
}

const initialState: ResidenceState = { residences: [] };

const residenceSlice = createSlice({
  name: 'residence',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder.addCase(updateResidences, (state, { payload }) => {
      state.residences = payload;
    }),
});

export const residenceReducer = residenceSlice.reducer;
