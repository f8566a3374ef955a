import { expect, it } from 'vitest';
import { setupPhone } from '#/test/support/setupPhone';
import { setAppLock } from '#/core/auth/authActions';
import { setConnection } from '#/core/connection/connectionSlice';
import { executeVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { getFlashMessage } from '#/device/flashMessages.node';
import { processOfflineQueue } from './syncAsyncThunks';

const { server, phone } = setupPhone();

it.each([
  ['with the name of the patient', false],
  ['without a name while the phone is locked', true],
])('tells the nurse at once that a visit was refused, %s', async (_, isLocked) => {
  const visit = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
  phone.goOffline();
  await phone.dispatch(executeVisit({ visitToExecute: visit, originalVisit: visit })).unwrap();
  await server.disturb({ path: '/execute', status: 409 });
  phone.dispatch(setAppLock(isLocked));
  phone.dispatch(setConnection(true));
  await phone.dispatch(processOfflineQueue());
  const { title, message } = getFlashMessage()!;
  expect(title).toBe('Bezoek nog niet bewaard');
  expect(message.includes(visit.patient.lastName)).toBe(!isLocked);
});
