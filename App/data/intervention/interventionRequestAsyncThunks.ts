import { doPagedCall } from '#/core/http/APIService';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { onlyForNurse } from '#/core/user/rememberNurse';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { InterventionRequestAPI } from './InterventionRequestAPI';

// With the gate closed each of these ends without a value, which means "not loaded" and changes nothing.

const logError = (operation: string, error: unknown) =>
  console.error(`[InterventionRequestAsyncThunks] Error ${operation}`, error);

export const getActivePrescriptions = createAppAsyncThunk<InterventionRequest[] | undefined, string>(
  'interventionRequest/getActivePrescriptions',
  async (patientId, { getState, rejectWithValue }) => {
    if (!selectCanPerformOnline(getState())) {
      return undefined;
    }
    try {
      return await onlyForNurse(getState, () =>
        doPagedCall(page => InterventionRequestAPI.getActivePrescriptions(patientId, page)),
      );
    } catch (error) {
      showErrorResponseMessage(ErrorMessageKey.PRESCRIPTIONS, error);
      logError('getActivePrescriptions', error);
      return rejectWithValue(error);
    }
  },
);

export const getProposedPrescriptions = createAppAsyncThunk<InterventionRequest[] | undefined, string>(
  'interventionRequest/getProposalPrescriptions',
  async (patientId, { getState, rejectWithValue }) => {
    if (!selectCanPerformOnline(getState())) {
      return undefined;
    }
    try {
      return await onlyForNurse(getState, () =>
        doPagedCall(page => InterventionRequestAPI.getProposalPrescriptions(patientId, page)),
      );
    } catch (error) {
      showErrorResponseMessage(ErrorMessageKey.PRESCRIPTIONS, error);
      logError('getProposedPrescriptions', error);
      return rejectWithValue(error);
    }
  },
);

interface InterventionRequestUpdate {
  patientId: string;
  interventionRequest: InterventionRequest;
}

/** Needs the server; its caller tells the nurse when it fails. */
export const updateInterventionRequest = createAppAsyncThunk<
  InterventionRequest | undefined,
  InterventionRequestUpdate
>('interventionRequest/update', async ({ patientId, interventionRequest }, { getState, rejectWithValue }) => {
  if (!selectCanPerformOnline(getState())) {
    return undefined;
  }
  try {
    return await onlyForNurse(getState, () => InterventionRequestAPI.update(patientId, interventionRequest));
  } catch (error) {
    logError('updateInterventionRequest', error);
    return rejectWithValue(error);
  }
});
