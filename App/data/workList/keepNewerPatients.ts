import type { RootState } from '#/core/store/RootState';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { selectPatientById, selectPatients } from '#/data/patient/patientSelectors';
import { selectWorkList } from './workListSelectors';

/**
 * Runs after all reducers, so that a stored visit never has an older copy of its patient than the store, wherever it
 * came from. The server may have answered with the visit before it received the patient's new address.
 */
export function keepNewerPatients(state: RootState, before?: RootState): RootState {
  const workList = selectWorkList(state);
  if (before && workList === selectWorkList(before) && selectPatients(state) === selectPatients(before)) {
    return state;
  }
  const updated = VisitUtil.updatePatients(workList, ({ resourceId, version }) => {
    const stored = selectPatientById(state, resourceId);
    return stored && stored.version > version ? stored : undefined;
  });
  return updated === workList ? state : { ...state, workList: { ...state.workList, workList: updated } };
}
