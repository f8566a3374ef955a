import type { RootState } from '#/core/store/RootState';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { selectPatientById, selectPatients } from '#/data/patient/patientSelectors';
import { selectAllVisits, selectWorkList } from './workListSelectors';

const selectRequests = ({ interventionRequest }: RootState) => interventionRequest.interventionRequests;

const findNewer = <Copy extends { version: number }>(copy: Copy, other?: Copy): Copy | undefined =>
  other && other.version > copy.version ? other : undefined;

/** Returns the newest copy of each prescription on this phone: a visit that was read later may have it. */
function findNewestRequests(state: RootState): Map<string, InterventionRequest> {
  const acts = selectAllVisits(state).flatMap(({ interventions }) => interventions);
  const newest = new Map<string, InterventionRequest>();
  for (const request of [...selectRequests(state), ...acts.map(({ interventionRequest }) => interventionRequest)]) {
    const known = request && newest.get(request.resourceId);
    if (request && (!known || findNewer(known, request))) {
      newest.set(request.resourceId, request);
    }
  }
  return newest;
}

/**
 * Runs after all reducers, so that a stored visit never has an older copy of its patient than the store, wherever it
 * came from, nor a planned one of its prescriptions. The server may have answered with the visit before it received the
 * patient's new address, and a visit keeps its version when its prescription changes.
 */
export function keepNewerCopies(state: RootState, before?: RootState): RootState {
  if (before && [selectWorkList, selectPatients, selectRequests].every(select => select(state) === select(before))) {
    return state;
  }
  const workList = selectWorkList(state);
  const requests = findNewestRequests(state);
  const updated = VisitUtil.updateInterventionRequests(
    VisitUtil.updatePatients(workList, patient => findNewer(patient, selectPatientById(state, patient.resourceId))),
    request => findNewer(request, requests.get(request.resourceId)),
  );
  return updated === workList ? state : { ...state, workList: { ...state.workList, workList: updated } };
}
