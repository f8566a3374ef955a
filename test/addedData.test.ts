import { randomUUID } from 'node:crypto';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Document } from '#/foundation/records/Document.ts';
import type { Observation } from '#/foundation/records/Observation.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { ALL_RIGHTS, type Right } from '../server/rights.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import {
  addData,
  enterValue,
  executeVisit,
  goBack,
  identifyWithoutCard,
  pickPhoto,
  press,
  startDay,
  titleAction,
  unlock,
  waitForMessage,
} from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startOnline } = setupApp();

const getPatient = (name: 'DECLERCQ' | 'GODELIEVE_PEETERS' | 'LEMAIRE') => namedPatients(new Clock())[name];
const act = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const confirm = (page: Page) => titleAction(page).click();
const added = (page: Page, row: string) => page.getByTestId(`visitDetailTab.addedToVisitSection.content_row_${row}`);

async function describeWound(page: Page, place = 'Linker knie') {
  await page.getByRole('button', { name: /^Type wonde/ }).click();
  await page.getByRole('searchbox').last().fill('Kattenbeet');
  await goBack(page);
  await page.getByRole('button', { name: /^Plaats van de wonde/ }).click();
  await page.getByRole('searchbox').last().fill(place);
  await page.getByText(place).last().click();
  await page.getByTestId('form.save').last().click();
  await page.getByText('Wondbeoordeling').waitFor();
}

async function execute(page: Page) {
  await identifyWithoutCard(page);
  await executeVisit(page);
}

/** Restarts the app offline, then restores the connection. */
async function restart(page: Page) {
  await page.reload();
  await restoreConnection(page);
  await unlock(page);
}

const read = async <Body>(path: string) => (await TestClient.signIn(server.url)).read<Body>(path);
const countWrites = async (end: string) => (await server.readLedger()).filter(({ path }) => path.endsWith(end)).length;

const readVisit = (time: string, patient: ReturnType<typeof getPatient>) =>
  read<Visit>(`/api/visit/${seedVisitId(0, time, patient)}`);

test.each(['online', 'offline'])('a visit arrives with its vital signs and its note, each once: %s', async where => {
  const { page, errors } = await startOnline();
  if (where === 'offline') {
    await goOffline(page);
  }
  await page.getByText('Peeters Godelieve').first().click();
  await act(page, 'Uitgevoerd: Toilet').click();
  await addData(page, 'parameters');
  await enterValue(page, 'Gewicht', '64,5');
  await enterValue(page, 'Opmerking', 'Gewogen met haar schoenen aan, want de vloer was nog nat van het poetsen.');
  await confirm(page);
  await added(page, 'parameter_0').getByText('64.5 kg').waitFor();
  // A message would cover the tabs.
  expect(await page.getByRole('alert').count()).toBe(0);
  // A long value must not push its name off the screen.
  await added(page, 'parameter_1').getByText('Opmerking').waitFor();
  // The second tap must not close what the first one opens.
  await page.getByTestId('visitForm.addDataToVisitButton').dblclick();
  await page.getByTestId('addDataToVisitActions.notes').click();
  await page.getByRole('textbox').last().fill('Slaapt slecht');
  await press(page, 'Bewaren');
  await added(page, 'note').getByText('Slaapt slecht').waitFor();
  await execute(page);
  if (where === 'offline') {
    await restart(page);
  }

  await expect.poll(() => countWrites('createObservationValues')).toBe(1);
  expect(await countWrites('/execute')).toBe(1);
  const patient = getPatient('GODELIEVE_PEETERS');
  expect(await readVisit('07:50', patient)).toMatchObject({ status: 'EXECUTED', note: 'Slaapt slecht' });
  const latest = await read<{ key: { code: string }; value?: Observation }[]>(
    `/api/patient/${patient.resourceId}/observation/observationSet/BASIC/latest`,
  );
  expect(latest.find(({ key }) => key.code === '1')?.value?.value?.valueQuantity?.value).toBe(64.5);
  expect(errors).toEqual([]);
});

test.each(['online', 'offline'])(
  'each wound care asks for its own wound first, and arrives with its evaluation and photo: %s',
  async where => {
    const colleague = await TestClient.signIn(server.url);
    const path = `/api/visit/${seedVisitId(0, '10:30', getPatient('DECLERCQ'))}`;
    const [planned] = (await colleague.read<Visit>(path)).interventions;
    // The app sends an act that was planned there without its care plan.
    const second = { ...planned, resourceId: randomUUID(), carePlanResourceId: undefined };
    await colleague.change(path, { interventions: [planned, second] });
    const { page, context, errors } = await startOnline();
    if (where === 'offline') {
      await goOffline(page);
    }
    await page.getByText('Declercq').first().click();
    const care = act(page, 'Uitgevoerd: Eenvoudige wondzorg').first();
    await care.click();
    await page.getByText('Wondzorgdossier').waitFor();
    await goBack(page);
    await page.getByText('Wondzorgdossier').waitFor({ state: 'detached' });
    expect(await care.isChecked()).toBe(false);

    await care.click();
    await describeWound(page);
    await enterValue(page, 'Lengte', '2,5');
    await page.keyboard.press('Enter');
    await page.getByRole('textbox', { name: 'Breedte' }).waitFor();
    await page.getByRole('button', { name: 'Camera' }).last().click();
    await pickPhoto(page);
    await page.getByText(/_Linker knie\.jpeg$/).waitFor();
    await confirm(page);
    await added(page, 'document_0').waitFor();
    expect(await care.isChecked()).toBe(true);
    await act(page, 'Uitgevoerd: Eenvoudige wondzorg').last().click();
    await describeWound(page, 'Rechter hiel');
    await enterValue(page, 'Lengte', '7');
    await confirm(page);
    const photoCount = where === 'online' ? 2 : 1;
    if (where === 'online') {
      await context.grantPermissions(['camera']);
      await addData(page, 'documents');
      await page.getByTestId('uploadFile.type_picker').selectOption('Wond');
      await page.getByTestId('uploadFile.intervention_picker').selectOption({ index: 2 });
      await page.getByTestId('uploadFile.uploadButton').click();
      await pickPhoto(page, 'ankle2.jpg', 'Camera');
      await page.getByText(/_Rechter hiel\.jpeg$/).waitFor();
      await page.getByTestId('uploadFile.intervention_picker').selectOption({ index: 1 });
      await page
        .getByText(/_Linker knie\.jpeg$/)
        .last()
        .waitFor();
      await confirm(page);
      await added(page, 'document_1').waitFor();
    }
    await execute(page);
    if (where === 'offline') {
      await restart(page);
    }

    await expect.poll(() => countWrites('/upload')).toBe(photoCount);
    expect(await countWrites('createObservationValues')).toBe(2);
    expect(await countWrites('/woundCondition')).toBe(2);
    const visit = await readVisit('10:30', getPatient('DECLERCQ'));
    const [woundCare] = visit.interventions;
    expect(visit.interventions).toMatchObject([
      { status: 'EXECUTED', woundConditionDescription: 'Kattenbeet - Linker knie' },
      { status: 'EXECUTED', woundConditionDescription: 'Kattenbeet - Rechter hiel' },
    ]);
    const { resourceId } = getPatient('DECLERCQ');
    const { page: documents } = await read<{ page: { content: Document[] } }>(
      `/api/patient/${resourceId}/document?page=1`,
    );
    const photos = documents.content.filter(
      ({ interventionResourceId }) => interventionResourceId === woundCare!.resourceId,
    );
    const names = photos.flatMap(({ attachment }) => attachment.map(({ fileName }) => fileName?.split('_').at(-1)));
    expect([photos.map(({ type }) => type), names]).toEqual([
      ['NURSE_WOUND_EVALUATION'],
      Array(photoCount).fill('Linker knie.jpeg'),
    ]);
    expect(errors).toEqual([]);
  },
);

test('the message about refused vital signs disappears once they are saved', async () => {
  const { page, errors } = await startOnline();
  await page.getByText('Peeters Godelieve').first().click();
  await act(page, 'Uitgevoerd: Toilet').click();
  await addData(page, 'parameters');
  await enterValue(page, 'Gewicht', '64,5');
  await confirm(page);
  await identifyWithoutCard(page);
  await server.disturb({ path: 'createObservationValues', status: 400 });
  await press(page, 'Bezoek uitvoeren');
  const refusal = page.getByRole('alert').filter({ hasText: 'Er ging iets mis' });
  await refusal.waitFor();
  await press(page, 'Bewaren');
  await page.getByRole('tab', { name: /^Uitgevoerd/ }).waitFor();
  // The message slides out at the top.
  await expect.poll(async () => (await refusal.boundingBox())!.y).toBeLessThan(0);
  expect(await countWrites('createObservationValues')).toBe(1);
  expect(errors).toEqual([]);
});

test.each([
  { which: "today's invoiced visit", day: 0, disallowedActions: { VISIT_UPDATE: {} } },
  { which: "tomorrow's visit", day: 1, disallowedActions: undefined },
])('the nurse can enter nothing that would be lost in $which', async ({ day, disallowedActions }) => {
  const { page, errors } = await openPhone();
  const attachment = [{ fileId: 'a', fileName: 'hiel.jpg' }];
  const documents = [{ title: 'Hiel', type: 'NURSE_OTHER', attachment }];
  await page.route(`**/api/visit/${seedVisitId(day, '08:30', getPatient('LEMAIRE'))}`, async route => {
    const response = await route.fetch();
    const visit = (await response.json()) as Visit;
    await route.fulfill({ response, json: { ...visit, disallowedActions, note: 'Sleutel', documents } });
  });
  await startDay(page);
  await server.untilDayIsLoaded();
  if (day > 0) {
    const last = (await server.readRequests()).at(-1);
    await press(page, 'Volgende');
    await server.untilDayIsLoaded('MVE', last?.number);
  }
  await page.getByText('Lemaire').filter({ visible: true }).first().click();
  const refusal = page.getByRole('alert').filter({ hasText: 'Actie niet toegestaan' });
  const isShown = async () => ((await refusal.boundingBox())?.y ?? -1) >= 0;
  const expectRefusal = async () => {
    await expect.poll(isShown).toBe(true);
    await refusal.dispatchEvent('click');
    await expect.poll(isShown).toBe(false);
  };
  await added(page, 'note').click();
  await page.getByText('Sleutel').last().waitFor();
  expect(await page.getByTestId('form.save').count()).toBe(0);
  await goBack(page);
  await added(page, 'document_0_delete').click();
  await expectRefusal();
  for (const option of ['woundcare', 'checkmark']) {
    await page.getByTestId(`Complexe wondzorg.0_taskOption.${option}`).click();
    await expectRefusal();
  }
  await addData(page, 'notes');
  await expectRefusal();
  await page.getByRole('tab', { name: 'Zorgdossier' }).click();
  await press(page, 'Vitale parameters');
  await titleAction(page).click();
  await expectRefusal();
  expect(errors).toEqual([]);
});

test('a nurse gives wound care and takes back her photo without the rights to record wounds and delete files', async () => {
  const lacking: Right[] = ['WOUND_CONDITION CREATE', 'PATIENT_DOCUMENT DELETE'];
  const body = ALL_RIGHTS.filter(right => !lacking.includes(right)).map(right => right.replace(' ', '_'));
  await server.disturb({ path: '/permissions$', status: 200, body, times: 9 });
  const { page, errors } = await startOnline();
  await page.getByText('Declercq').first().click();
  await act(page, 'Niet uitgevoerd: Eenvoudige wondzorg').click();
  await press(page, 'Ja');
  await act(page, 'Uitgevoerd: Toezicht op eenvoudige wondzorg').waitFor();
  const care = act(page, 'Uitgevoerd: Eenvoudige wondzorg');
  await care.click();
  await expect.poll(() => care.isChecked()).toBe(true);
  expect(await page.getByTestId(/woundcare$/).count()).toBe(0);

  await addData(page, 'documents');
  await page.getByTestId('uploadFile.uploadButton').click();
  await pickPhoto(page);
  await confirm(page);
  await added(page, 'document_0_delete').click();
  await press(page, 'Ok');
  await added(page, 'document_0').waitFor({ state: 'detached' });
  expect(errors).toEqual([]);
});

test('two photos added to a visit arrive once each', async () => {
  const { page, errors } = await startOnline();
  await page.getByText('Peeters Godelieve').first().click();
  await act(page, 'Uitgevoerd: Toilet').click();
  await addData(page, 'documents');
  for (const name of ['ankle1', 'ankle2']) {
    await page.getByTestId('uploadFile.uploadButton').click();
    await pickPhoto(page, `${name}.jpg`);
    await page.getByText(`${name}.jpeg`).waitFor();
  }
  await confirm(page);
  await added(page, 'document_1').waitFor();
  await execute(page);
  await expect.poll(() => countWrites('/upload')).toBe(2);
  const visit = await readVisit('07:50', getPatient('GODELIEVE_PEETERS'));
  expect(visit.documents?.map(({ title, attachment }) => [title, attachment.length])).toEqual([['Ander (2)', 2]]);
  expect(errors).toEqual([]);
});

test('a wound evaluation made under supervision is saved with it, and the duration of the care at once, after a colleague too', async () => {
  const { page, errors } = await startOnline();
  // The screen reads the visit when it opens: the colleague changes it afterwards.
  const reading = page.waitForResponse(/\/api\/visit\/[^/]+$/);
  await page.getByText('Declercq').first().click();
  await (await reading).finished();
  const [care] = (await readVisit('10:30', getPatient('DECLERCQ'))).interventions;
  const record = care!.interventionRequest!;
  const request = `/api/patient/${getPatient('DECLERCQ').resourceId}/interventionRequest/${record.resourceId}`;
  const colleague = await TestClient.signIn(server.url, 'PNO');
  await colleague.change(request, { duration: 20 }, { record });
  const chooseDuration = async () => {
    await page.getByTestId('Eenvoudige wondzorg.0_taskOption.hourglass').click();
    await page.locator('select:focus').selectOption('30');
    await press(page, 'Bewaren');
  };
  await chooseDuration();
  await waitForMessage(page, 'Iemand anders heeft dit intussen gewijzigd');
  await chooseDuration();
  await expect.poll(() => countWrites(request)).toBe(2);
  // Nothing is left to be saved with the visit.
  await goBack(page);
  await page.getByText('Declercq').first().click();
  await act(page, 'Niet uitgevoerd: Eenvoudige wondzorg').click();
  await press(page, 'Ja');
  await describeWound(page);
  await page.getByText('Toezicht op eenvoudige wondzorg').last().waitFor();
  await page.getByRole('button', { name: 'Wondvocht' }).click();
  await page.getByRole('textbox', { name: 'Verduidelijking' }).fill('Ruikt zoet');
  await enterValue(page, 'Lengte', '3');
  await goBack(page);
  await press(page, 'Nee');
  await confirm(page);
  await page.getByText('Dit is een verplicht veld').waitFor();
  const choose = async (choice: string) => {
    await page.getByTestId('observationValueForm.select').click();
    await page.getByText(choice, { exact: true }).click();
  };
  await choose('Veel');
  await press(page, 'Wissen');
  await confirm(page);
  await page.getByText('Dit is een verplicht veld').waitFor();
  await choose('Weinig');
  await confirm(page);
  await expect.poll(() => act(page, 'Uitgevoerd: Toezicht op eenvoudige wondzorg').isChecked()).toBe(true);
  expect(await act(page, 'Niet uitgevoerd: Eenvoudige wondzorg').isChecked()).toBe(true);

  await execute(page);

  await page.getByRole('tab', { name: /^Uitgevoerd/ }).click();
  await page.getByText('Declercq').last().click();
  await page.getByTestId('Toezicht op eenvoudige wondzorg.1_taskOption.woundcare').click();
  await page.getByRole('button', { name: /^Wondvocht.*Weinig/ }).click();
  // It is stored now.
  expect(await page.getByRole('button', { name: 'Wissen' }).count()).toBe(0);
  expect(await page.getByRole('textbox', { name: 'Verduidelijking' }).inputValue()).toBe('Ruikt zoet');
  await page.getByRole('button', { name: /^Lengte.* 3 cm/ }).waitFor();
  await enterValue(page, 'Lengte', '');
  // On a phone, a press outside the field doesn't blur it. A click in the browser would.
  await titleAction(page).dispatchEvent('click');
  await page
    .getByRole('alert')
    .getByText(/kan niet leeggemaakt worden/)
    .last()
    .waitFor();
  await page.getByRole('button', { name: /^Lengte.* 3 cm/ }).waitFor();
  const { interventions } = await readVisit('10:30', getPatient('DECLERCQ'));
  expect(
    interventions.map(({ code, status, interventionRequest }) => [code.code, status, interventionRequest?.duration]),
  ).toEqual([
    ['WO_EENVOUD_1', 'NOT_EXECUTED', 30],
    ['WO_TOE_EEN_1', 'EXECUTED', undefined],
  ]);
  expect(errors).toEqual([]);
});

test.each([
  { when: 'before the visit is saved', photoCount: 1 },
  { when: 'afterwards', photoCount: 2 },
])(
  'the evaluation of a wound follows it to its supervision, and back to the care that is given after all: $when',
  async ({ photoCount }) => {
    const patient = getPatient('LEMAIRE');
    const client = await TestClient.signIn(server.url);
    const [given] = (await readVisit('08:30', patient)).interventions;
    // Another act for the same wound.
    const stockings = { ...given!, resourceId: randomUUID(), code: { code: 'COMPR_1' } };
    await client.change(`/api/visit/${seedVisitId(0, '08:30', patient)}`, { interventions: [stockings, given] });
    const { page, errors } = await startOnline();
    const wound = page.getByTestId('Complexe wondzorg.1_taskOption.woundcare');
    const addPhoto = async (name?: string) => {
      await page.getByRole('button', { name: 'Camera' }).last().click();
      await pickPhoto(page, name);
      await page
        .getByText(/Linker enkel.*\.jpeg$/)
        .filter({ visible: true })
        .waitFor();
      await confirm(page);
    };
    await page.getByText('Lemaire').first().click();
    await act(page, 'Uitgevoerd: Compressiekousen aantrekken').click();
    await wound.click();
    await enterValue(page, 'Lengte', '3');
    await addPhoto();
    await act(page, 'Niet uitgevoerd: Complexe wondzorg').click();
    await press(page, 'Ja');
    await page.getByTestId('Toezicht op complexe wondzorg.2_taskOption.woundcare').click();
    await page.getByRole('button', { name: /^Lengte.* 3 cm/ }).waitFor();
    await goBack(page);
    const care = act(page, 'Uitgevoerd: Complexe wondzorg');
    if (photoCount === 1) {
      await care.click();
      await execute(page);
    } else {
      await execute(page);
      await expect.poll(() => countWrites('/upload')).toBe(1);
      await page.getByRole('tab', { name: /^Uitgevoerd/ }).click();
      await page.getByText('Lemaire').last().click();
      await goOffline(page);
      await wound.click();
      await addPhoto('ankle2.jpg');
      await care.click();
      await press(page, 'Bewaren');
      await care.waitFor({ state: 'detached' });
      await restoreConnection(page);
    }

    const measured = `/api/patient/${patient.resourceId}/observation?visitResourceId=${seedVisitId(0, '08:30', patient)}`;
    const findActs = async () => {
      const { interventions, documents = [] } = await readVisit('08:30', patient);
      const { content } = (await read<{ page: { content: Observation[] } }>(measured)).page;
      const photos = documents.flatMap(document => document.attachment.map(() => document));
      return [
        interventions.map(({ resourceId }) => resourceId),
        ...[photos, content].map(found => found.map(({ interventionResourceId }) => interventionResourceId)),
      ];
    };
    const { resourceId } = given!;
    const acts = [stockings.resourceId, resourceId];
    await expect.poll(findActs).toEqual([acts, Array(photoCount).fill(resourceId), [resourceId]]);
    expect(await countWrites('/upload')).toBe(photoCount);
    expect(errors).toEqual([]);
  },
);

test('adding acts to a visit offers prescription proposals, and a prescribed act keeps its care plan', async () => {
  await server.control('PUT', 'tenant', { featureFlags: ['visitra.prescriptionProposal'] });
  const { page, errors } = await startOnline();
  await page.getByText('Declercq').first().click();
  await page.getByTestId('visitForm.addDataToVisitButton').click();
  await page.getByTestId('addDataToVisitActions.interventions').click();
  await page.getByText('Toilet', { exact: true }).click();
  await page.getByText(/^Eenvoudige wondzorg \(/).click();
  await confirm(page);
  await page.getByText('- Toilet').waitFor();
  await press(page, 'Sla over');
  await act(page, 'Uitgevoerd: Toilet').waitFor();
  await page.getByTestId(/^Eenvoudige wondzorg\.[12]_taskOption\.woundcare$/).waitFor();
  expect(errors).toEqual([]);
});
