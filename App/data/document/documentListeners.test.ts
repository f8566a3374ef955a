import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { Clock } from '../../../server/Clock';
import { namedPatients } from '../../../server/seed/patients';
import { seedVisitId } from '../../../server/seed/visits';
import { startServer } from '../../../server/server';
import { Phone } from '../../../test/support/phone';
import { control } from '../../../test/support/signedInStore';
import { getFlashMessage } from '../../device/flashMessages.node';
import { defaultDocument } from '../../foundation/records/Document';
import { selectCanPerformOnline } from '../connection/connectionSelectors';
import { saveVisit } from '../workList/workListAsyncThunks';
import { selectVisit } from '../workList/workListSelectors';

let server: Awaited<ReturnType<typeof startServer>>;
let phone: Phone;

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  server = await startServer({ port: 0 });
  phone = await Phone.start(server.url);
  await phone.signIn();
  await phone.until(() => selectCanPerformOnline(phone.state));
});
afterAll(async () => {
  phone.dispose();
  await server.close();
});

it('tells the nurse that the server refused a photo of a saved visit', async () => {
  const visitResourceId = seedVisitId(0, '09:30', namedPatients(new Clock()).DESMET);
  const visit = selectVisit(phone.state, { visitResourceId })!;
  const document = {
    ...defaultDocument(visit.patient.resourceId, phone.state.user.userProfile!.practitionerRole),
    title: 'Hiel',
    attachment: [{ fileId: 'photo', fileName: 'hiel.jpeg', url: 'data:image/jpeg;base64,/9j/4A==' }],
  };
  const body = { uniqueId: '1', code: 'INVALID', message: 'Deze foto is beschadigd.' };
  await control(server.url, 'POST', 'faults', { path: '/upload', status: 400, body });
  await phone.dispatch(saveVisit({ ...visit, documents: [document] })).unwrap();
  await phone.until(() => phone.state.sync.failedQueueEntries.length === 1);
  expect(getFlashMessage()).toMatchObject({ type: 'danger', message: body.message });
});
