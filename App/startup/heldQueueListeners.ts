import { updateContactPersonsForPatient } from '#/data/contactPerson/contactPersonActions';
import { addToQueue } from '#/data/outbox/syncActions';
import { updatePatients } from '#/data/patient/patientActions';
import { updateVisits } from '#/data/workList/workListActions';
import { userChanged } from '#/core/auth/authActions';
import type { StartAppListening } from '#/core/store/startAppListening';

/** With the queue that waited for her the nurse finds the records again as she had changed them. */
export function setupHeldQueueListeners(startListening: StartAppListening) {
  startListening({
    actionCreator: userChanged,
    effect: ({ payload: { restored } }, { dispatch }) => {
      const { visits = [], patients = [], contactPersons = [] } = restored?.records ?? {};
      dispatch(updateVisits(visits));
      dispatch(updatePatients(patients));
      contactPersons.forEach(person =>
        dispatch(updateContactPersonsForPatient({ patientId: person.patientResourceId, contactPersons: [person] })),
      );
      // Whether the server has taken what was on its way shows when it is sent again.
      restored?.sending?.forEach(change => dispatch(addToQueue(change)));
    },
  });
}
