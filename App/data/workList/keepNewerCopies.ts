import type { RootState } from '#/core/store/RootState';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { selectPatientById, selectPatients } from '#/data/patient/patientSelectors';
import { selectWorkList } from './workListSelectors';

const selectRequests = ({ interventionRequest }: RootState) => interventionRequest.interventionRequests;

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
  const requests = new Map(selectRequests(state).map(request => [request.resourceId, request]));
  const findNewer = <Copy extends { version: number }>(copy: Copy, stored?: Copy) =>
    stored && stored.version > copy.version ? stored : undefined;
  const updated = VisitUtil.updateInterventionRequests(
    VisitUtil.updatePatients(workList, patient => findNewer(patient, selectPatientById(state, patient.resourceId))),
    request => findNewer(request, requests.get(request.resourceId)),
  );
  return updated === workList ? state : { ...state, workList: { ...state.workList, workList: updated } };
}
