import type { RootState } from '#/core/store/RootState';
import type { Patient } from '#/foundation/records/Patient';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { selectPatientById, selectPatients } from '#/data/patient/patientSelectors';
import { selectAllVisits, selectWorkList } from './workListSelectors';

/**
 * Runs after all reducers, so that a stored visit never has an older copy of its patient than the store, wherever it
 * came from. The server may have answered with the visit before it received the patient's new address.
 */
export function keepNewerPatients(state: RootState, before?: RootState): RootState {
  const workList = selectWorkList(state);
  if (before && workList === selectWorkList(before) && selectPatients(state) === selectPatients(before)) {
    return state;
  }
  const newer = new Set<Patient>();
  for (const { patient } of selectAllVisits(state)) {
    const stored = selectPatientById(state, patient.resourceId);
    if (stored && stored.version > patient.version) {
      newer.add(stored);
    }
  }
  return newer.size > 0
    ? {
        ...state,
        workList: {
          ...state.workList,
          workList: [...newer].reduce(VisitUtil.updatePatientInformationOnAllVisits, workList),
        },
      }
    : state;
}
