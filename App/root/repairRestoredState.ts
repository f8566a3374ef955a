import type { RootState } from '#/core/store/RootState';
import {
  completeInterventionRequests,
  completeObservations,
  completePatients,
  completeVisits,
} from '#/foundation/util/completeRecords';

type Restored = Partial<Pick<RootState, 'workList' | 'patient' | 'observation' | 'interventionRequest'>>;

/** Fills in what the records on the disk may lack. Untouched records stay the same objects. */
export function repairRestoredState<State extends Restored>(state: State): State {
  const { workList, patient, observation, interventionRequest } = state;
  return {
    ...state,
    ...(workList?.workList && {
      workList: {
        ...workList,
        workList: {
          ...workList.workList,
          list: (workList.workList.list ?? []).map(day => ({ ...day, visits: completeVisits(day.visits) })),
        },
      },
    }),
    ...(patient && { patient: { ...patient, patients: completePatients(patient.patients) } }),
    ...(observation && {
      observation: {
        ...observation,
        patientObservations: (observation.patientObservations ?? []).map(entry => {
          const observations = completeObservations(entry.observations);
          return observations === entry.observations ? entry : { ...entry, observations };
        }),
      },
    }),
    ...(interventionRequest && {
      interventionRequest: {
        ...interventionRequest,
        interventionRequests: completeInterventionRequests(interventionRequest.interventionRequests),
      },
    }),
  };
}
