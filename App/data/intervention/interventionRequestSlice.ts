import { createSlice } from '@reduxjs/toolkit';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { remove, updateOrAdd } from '#/foundation/util/recordLists';
import { deleteInterventionRequests, updateOrAddInterventionRequests } from './interventionRequestActions';
import {
  getActivePrescriptions,
  getProposedPrescriptions,
  updateInterventionRequest,
} from './interventionRequestAsyncThunks';

export interface InterventionRequestState {
  interventionRequests: InterventionRequest[];
  /** Prescriptions that the nurse proposes to a prescriber. */
  proposed: InterventionRequest[];
}

const initialState: InterventionRequestState = { interventionRequests: [], proposed: [] };

function storeRequests(state: InterventionRequestState, requests: InterventionRequest[] = []) {
  state.interventionRequests = updateOrAdd(state.interventionRequests, requests);
}

const interventionRequestSlice = createSlice({
  name: 'interventionRequest',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(updateOrAddInterventionRequests, (state, { payload }) => storeRequests(state, payload))
      .addCase(deleteInterventionRequests, (state, { payload }) => {
        state.interventionRequests = remove(state.interventionRequests, payload);
      })
      .addCase(getActivePrescriptions.fulfilled, (state, { payload }) => storeRequests(state, payload))
      .addCase(getProposedPrescriptions.fulfilled, (state, { payload, meta: { arg: patientId } }) => {
        if (payload) {
          const others = state.proposed.filter(({ patientResourceId }) => patientResourceId !== patientId);
          state.proposed = [...others, ...payload];
        }
      })
      .addCase(updateInterventionRequest.fulfilled, (state, { payload }) => storeRequests(state, payload && [payload])),
});

export const interventionRequestReducer = interventionRequestSlice.reducer;
