import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { addData, identifyWithoutCard, openVisit, press, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, startAtVisit } = setupApp();

const PATIENT = 'Wouters';
const clock = new Clock();
const path = `/api/visit/${seedVisitId(0, '11:15', namedPatients(clock).WOUTERS)}`;
const added = (page: Page, row: string) => page.getByTestId(`visitDetailTab.addedToVisitSection.content_row_${row}`);
const acts = (page: Page) => page.getByRole('checkbox', { name: /^Uitgevoerd: / });
const workList = (page: Page) => page.getByRole('tab', { name: /^Uitgevoerd/ });

let colleague: TestClient;
beforeEach(async () => {
  colleague = await TestClient.signIn(server.url, 'PNO');
});
const read = async () => (await colleague.send<Visit>(path)).body;

async function change(changes: Partial<Visit>, action?: string) {
  const visit = await read();
  const body = { ...visit, ...changes };
  const method = action ? 'POST' : 'PUT';
  expect((await colleague.send(path + (action ?? ''), { method, version: visit.version, body })).status).toBe(200);
}

async function executeAsColleague() {
  const { date, interventions } = await read();
  const { practitionerRole: executor } = (
    await colleague.send<{ practitionerRole: Visit['executor'] }>('/api/user/profile')
  ).body;
  await change(
    {
      executor,
      executionDateTime: `${date}T11:15:00`,
      note: 'Weigert',
      interventions: interventions.map(act => ({ ...act, status: 'NOT_EXECUTED' })),
    },
    '/execute',
  );
}

async function fillIn(page: Page) {
  for (const act of await acts(page).all()) {
    await act.click();
  }
  await identifyWithoutCard(page);
  await addData(page, 'notes');
  await page.getByRole('textbox').last().fill('Slaapt slecht');
  await press(page, 'Bewaren');
  await added(page, 'note').getByText('Slaapt slecht').waitFor();
}

test.each([
  { where: 'on the worklist', isOpen: false },
  { where: 'in the visit again', isOpen: true },
])(
  'a visit executed offline that a colleague has moved to tomorrow is saved with one more press by a nurse $where',
  async each => {
    const { page, errors } = await startAtVisit(PATIENT);
    await goOffline(page);
    await fillIn(page);
    await press(page, 'Bezoek uitvoeren');
    await workList(page).waitFor();
    if (each.isOpen) {
      await workList(page).click();
      await openVisit(page, PATIENT);
      await page.getByRole('button', { name: 'Bewaren' }).waitFor();
    }
    await change({ time: '11:45', date: clock.day(1) });
    await restoreConnection(page);
    await waitForMessage(page, 'Bezoek nog niet bewaard');
    await page.getByRole('alert').getByText('Bezoek nog niet bewaard').click();
    await added(page, 'note').getByText('Slaapt slecht').waitFor();
    await press(page, 'Bezoek uitvoeren');
    await workList(page).waitFor();
    await expect.poll(read).toMatchObject({
      status: 'EXECUTED',
      date: clock.today(),
      time: '11:45',
      note: 'Slaapt slecht',
    });
    expect(errors).toEqual([]);
  },
);

test('a visit that a colleague moves to tomorrow while the nurse is doing it is saved today with the second press', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await fillIn(page);
  await change({ date: clock.day(1) });
  await press(page, 'Bezoek uitvoeren');
  await waitForMessage(page, 'Iemand anders heeft dit intussen gewijzigd');
  await press(page, 'Bezoek uitvoeren');
  await workList(page).waitFor();
  expect(await read()).toMatchObject({ status: 'EXECUTED', date: clock.today(), note: 'Slaapt slecht' });
  expect(errors).toEqual([]);
});

test('a nurse learns who has executed the visit that she has open, and may discard her own input', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await fillIn(page);
  await executeAsColleague();
  await press(page, 'Bezoek uitvoeren');
  await page.getByText(/Nollet Pieter heeft dit bezoek intussen uitgevoerd/).waitFor();
  await press(page, 'Niet behouden');
  await added(page, 'note').getByText('Weigert').waitFor();
  expect(await page.getByRole('button', { name: 'Manuele ingave' }).count()).toBe(0);
  expect(errors).toEqual([]);
});

test('what was entered in a visit that a colleague has deleted is listed', async () => {
  const { page, errors } = await startAtVisit(PATIENT);
  await fillIn(page);
  await colleague.send(path, { method: 'DELETE' });
  await press(page, 'Bezoek uitvoeren');
  await waitForMessage(page, 'Intussen verwijderd door iemand anders');
  await page.getByRole('alert').getByText('Intussen verwijderd door iemand anders').click();
  await page.getByText('Observatie bij bezoek: Slaapt slecht').waitFor();
  expect(errors).toEqual([]);
});
