import { expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { setupPhone } from '#/test/support/setupPhone';
import { getFlashMessage } from '#/device/flashMessages.node';
import { defaultDocument } from '#/foundation/records/Document';
import { saveVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';

const { server, phone } = setupPhone();

it('tells the nurse that the server refused a photo of a saved visit', async () => {
  const visitResourceId = seedVisitId(0, '09:30', namedPatients(new Clock()).DESMET);
  const visit = selectVisit(phone.state, { visitResourceId })!;
  const document = {
    ...defaultDocument(visit.patient.resourceId, phone.state.user.userProfile!.practitionerRole),
    title: 'Hiel',
    attachment: [{ fileId: 'photo', fileName: 'hiel.jpeg', url: 'data:image/jpeg;base64,/9j/4A==' }],
  };
  const body = { uniqueId: '1', code: 'INVALID', message: 'Deze foto is beschadigd.' };
  await server.disturb({ path: '/upload', status: 400, body });
  await phone.dispatch(saveVisit({ ...visit, documents: [document] })).unwrap();
  await phone.until(() => phone.state.sync.failedQueueEntries.length === 1);
  expect(getFlashMessage()).toMatchObject({ type: 'danger', message: body.message });
});
