/*
 * Keeps the active requests and the proposals of several patients in two flat lists, which the
 * selectors filter by patient. Completed reads replace one patient's part of a list, while saved
 * updates and the plain actions change single records among the active ones.
 */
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

/**
 * The default covers an update that was not sent because the phone was offline: its payload is
 * undefined, and the list keeps its records.
 */
function storeRequests(state: InterventionRequestState, requests: InterventionRequest[] = []) {
  state.interventionRequests = updateOrAdd(state.interventionRequests, requests);
}

/** The answer has all of the patient's requests: what it lacks was stopped, accepted or refused. */
const replaceRequests =
  (list: keyof InterventionRequestState) =>
  (state: InterventionRequestState, { payload, meta }: ReturnType<typeof getActivePrescriptions.fulfilled>) => {
    // A read without a result says nothing about the server's list, whereas an empty array is
    // truthy and does clear the patient's records.
    if (payload) {
      // `meta.arg` is the patient id the read was started with. The other patients' records stay,
      // and this patient's come from the payload alone.
      const others = state[list].filter(({ patientResourceId }) => patientResourceId !== meta.arg);
      state[list] = updateOrAdd(others, payload);
    }
  };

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
      .addCase(getActivePrescriptions.fulfilled, replaceRequests('interventionRequests'))
      .addCase(getProposedPrescriptions.fulfilled, replaceRequests('proposed'))
      .addCase(updateInterventionRequest.fulfilled, (state, { payload }) => storeRequests(state, payload && [payload])),
});

export const interventionRequestReducer = interventionRequestSlice.reducer;
