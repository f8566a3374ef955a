import { updateContactPersonsForPatient } from '#/data/contactPerson/contactPersonActions';
import { updateObservations } from '#/data/observation/observationActions';
import { addToQueue } from '#/data/outbox/syncActions';
import { updatePatients } from '#/data/patient/patientActions';
import { updateVisits } from '#/data/workList/workListActions';
import { userChanged } from '#/core/auth/authActions';
import type { StartAppListening } from '#/core/store/startAppListening';

/** Together with the unsent changes that were kept for the nurse, their records return as she had changed them. */
export function setupHeldQueueListeners(startListening: StartAppListening) {
  startListening({
    actionCreator: userChanged,
    effect: ({ payload: { restored } }, { dispatch }) => {
      const { visits = [], patients = [], contactPersons = [], observations = [] } = restored?.records ?? {};
      dispatch(updateVisits(visits));
      dispatch(updatePatients(patients));
      contactPersons.forEach(person =>
        dispatch(updateContactPersonsForPatient({ patientId: person.patientResourceId, contactPersons: [person] })),
      );
      observations.forEach(observation =>
        dispatch(updateObservations({ patientId: observation.patientResourceId, observations: [observation] })),
      );
      // The server may have these already: sending them again finds that out.
      restored?.sending?.forEach(change => dispatch(addToQueue(change)));
    },
  });
}
