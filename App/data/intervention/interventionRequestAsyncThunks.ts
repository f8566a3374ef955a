/*
 * Loads all pages of a patient's prescriptions or proposals, and sends a changed prescription to
 * the server. Both reads come from one factory and differ only in the page they ask for and the
 * stored list they compare with. Their results replace the patient's part of that list in the
 * slice, so they must be complete and include what was saved during the loading.
 */
import { doPagedCall } from '#/core/http/APIService';
import { createOperation } from '#/core/store/createOperation';
import { createRead } from '#/core/store/createRead';
import type { RootState } from '#/core/store/RootState';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import type { PagedContent } from '#/foundation/records/PagedContent';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { keepLocalChanges } from '#/data/outbox/keepLocalChanges';
import { InterventionRequestAPI } from './InterventionRequestAPI';
import {
  selectInterventionRequestsForPatient,
  selectProposedInterventionRequestsForPatient,
} from './interventionRequestSelectors';

const createPrescriptionsRead = (
  name: string,
  findPage: (patientId: string, page: number) => Promise<PagedContent<InterventionRequest>>,
  selectStored: (state: RootState, patientId: string) => InterventionRequest[],
) =>
  createRead(`interventionRequest/${name}`, selectCanPerformOnline, async (patientId: string, getState) => {
    // Has to be taken before the first request: compared with the list after loading, it shows
    // what changed on the phone meanwhile.
    const before = selectStored(getState(), patientId);
    // An error on one page rejects the whole read, so no partial list gets to the slice.
    const loaded = await doPagedCall(page => findPage(patientId, page));
    // The state is fetched again because it may have changed during the await.
    const state = getState();
    return keepLocalChanges(loaded, selectStored(state, patientId), state, before);
  });

export const getActivePrescriptions = createPrescriptionsRead(
  'getActivePrescriptions',
  InterventionRequestAPI.getActivePrescriptions,
  selectInterventionRequestsForPatient,
);
export const getProposedPrescriptions = createPrescriptionsRead(
  'getProposalPrescriptions',
  InterventionRequestAPI.getProposalPrescriptions,
  selectProposedInterventionRequestsForPatient,
);

interface InterventionRequestUpdate {
  /**
   * Only goes into the URL; the slice stores the request from the answer.
   */
  patientId: string;
  interventionRequest: InterventionRequest;
}

/** Only works online, and returns undefined otherwise. The caller shows the error when it fails. */
export const updateInterventionRequest = createOperation(
  'interventionRequest/update',
  '[InterventionRequestAsyncThunks] Update failed',
  async ({ patientId, interventionRequest }: InterventionRequestUpdate, { getState }) =>
    selectCanPerformOnline(getState()) ? InterventionRequestAPI.update(patientId, interventionRequest) : undefined,
);
