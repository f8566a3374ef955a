/*
 * Covers the cards that need more from the nurse than a look at one visit: new patients, failed
 * searches, several visits or addresses, namesakes, and forms that open over other work. A
 * colleague's client or the server's controls prepare the records and faults, the nurse acts in
 * the page, and the outcome is mostly read back from the server. Held answers let a card's
 * handling finish at a chosen moment, after the nurse has moved on. The ledger shows whether a
 * patient was created or merely updated.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { FeatureFlags } from '#/core/tenant/FeatureFlags.ts';
import type { PagedContent } from '#/foundation/records/PagedContent.ts';
import type { Patient } from '#/foundation/records/Patient.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { cardReader } from './support/cardReader.ts';
import { findCard } from './support/findCard.ts';
import { executeVisit, goBack, press, startDay, titleAction } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startAtVisit } = setupApp();
/**
 * These are computed from the same seed functions as the server's data, so the tests know ids and
 * addresses without a search.
 */
const { GOOSSENS, WOUTERS, VERBEKE, JEANNE_WILLEMS, OTHER_JEANNE_WILLEMS } = namedPatients(new Clock());
const OST = findCard('Ost');
const PROVED = 'Chip ingelezen';

const save = (page: Page) => page.getByTestId('form.save').click();
const pathOf = ({ resourceId }: Patient) => `/api/patient/${resourceId}`;

/**
 * An address that is on none of the cards; where a card brings a new address, this one has to
 * stay.
 */
const HOLIDAY_HOME = {
  description: 'Vakantie',
  street: 'Zeedijk',
  number: '1',
  postalCode: '8400',
  city: 'Oostende',
  country: 'be',
};

/** Creates the card's owner on the server, without a visit. */
async function createKnownPatient(): Promise<string> {
  const { firstName, lastName, ssin } = OST;
  const colleague = await TestClient.signIn(server.url, 'PNO');
  // The copy supplies the other fields of a patient. Its id is blanked so that it doesn't stand
  // for the patient it was copied from; the new id comes from the answer.
  const body = { ...GOOSSENS, resourceId: undefined, photo: false, firstName, lastName, ssin };
  const answer = await colleague.send<Patient>('/api/patient', { method: 'POST', body });
  expect(answer.status).toBe(200);
  return answer.body.resourceId;
}

test('a new patient is made from her card once, beside one who resembles her', async () => {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const { firstName, lastName } = OST;
  // She has the same name as the card's owner but no national number, and keeps the birth date of
  // the copied patient, so the app can only call her similar.
  const namesake = { ...GOOSSENS, resourceId: undefined, ssin: undefined, photo: false, firstName, lastName };
  expect((await colleague.send('/api/patient', { method: 'POST', body: namesake })).status).toBe(200);

  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().waitFor();
  await cardReader(page, 'insert', 'Ost');
  // The two dates belong to the namesake and to the card, and the nurse needs both to tell them
  // apart.
  await page.getByText('12 maart 1938').waitFor();
  await page.getByText('8 juli 1951').waitFor();
  await press(page, 'Nieuwe patiënt aanmaken');
  await page.getByRole('link', { name: 'Lucienne Ost' }).waitFor();
  // The form must have the card's photo before it is saved, as the stored patient is expected to
  // have one.
  await page.getByTestId('mediaPicker_avatarphotoAvatar').waitFor();

  // The patient is created but every answer is lost: the app then looks her up.
  await server.disturb({ method: 'POST', path: '/api/patient$', acts: true, drop: true, times: 99 });
  await save(page);
  await page.getByText('Nieuw bezoek').last().waitFor();

  const search = { method: 'POST', body: { firstName, lastName } };
  const { body } = await colleague.send<PagedContent<Patient>>('/api/patient/suggest?page=1', search);
  // One is the namesake and the other the new patient. A third would mean that a lost answer had
  // led to a second creation.
  expect(body.page.content).toHaveLength(2);
  expect(body.page.content.find(({ ssin }) => ssin === OST.ssin)).toMatchObject({
    birthDate: '1951-07-08',
    gender: 'female',
    photo: true,
    addressList: [{ street: 'Zwaluwpad', number: '30', postalCode: '1670', city: 'Pepingen' }],
  });
  expect(errors).toEqual([]);
});

test('a known patient is not added again when the search for her card failed', async () => {
  await createKnownPatient();

  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().waitFor();
  // Two searches for the card and one of the form fail.
  await server.disturb({ path: '/patient/suggest', status: 500, times: 3 });
  await server.disturb({ path: '/patient/suggest', hold: true });
  await cardReader(page, 'insert', 'Ost');
  await page.getByText('Enkel de patiënten op dit toestel werden doorzocht').waitFor();
  await save(page);
  // Three failed searches and the held one make four. The held search is thus under way after the
  // save, and its answer, which knows the patient, arrives only when the faults end.
  await server.untilHit(4);
  await server.endFaults();
  await page.getByRole('link', { name: /^Lucienne Ost/ }).click();
  await page.getByText('Nieuw bezoek').last().waitFor();

  const created = (await server.readLedger()).filter(
    ({ method, path }) => method === 'POST' && path === '/api/patient',
  );
  // The single creation is the one by `createKnownPatient`, so the app itself has made none.
  expect(created).toHaveLength(1);
  expect(errors).toEqual([]);
});

test('a card brings the new address, and the nurse chooses among the visits of the day', async () => {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  await colleague.change(pathOf(WOUTERS), { addressList: [...WOUTERS.addressList, HOLIDAY_HOME] });
  const visit = await colleague.read<Visit>(`/api/visit/${seedVisitId(0, '11:15', WOUTERS)}`);
  // A copy with its own id and a later time gives the patient two visits today, so that there is
  // something to choose.
  const evening = { ...visit, resourceId: crypto.randomUUID(), time: '20:05' };
  expect((await colleague.send('/api/visit', { method: 'POST', body: evening })).status).toBe(200);

  const { page, errors } = await openPhone();
  await startDay(page);
  // The added visit must be on the phone before the card goes in, or there would be just one to
  // open.
  await page.getByText('20:05').waitFor();
  await cardReader(page, 'insert', 'Wouters');
  await page.getByText('Bezoeken van vandaag').waitFor();
  // The worklist shows this time too, so the last match is the one in the choice.
  await page.getByText('20:05').last().click();
  await page.getByText('Geïnformeerde toestemming').waitFor();
  await goBack(page);
  await page.getByText(PROVED).waitFor();
  await page.getByRole('checkbox', { name: /^Uitgevoerd: / }).click();
  await executeVisit(page);

  // The evening visit is read by its own id, which shows that the proof and the execution went to
  // the chosen visit and not to the one at 11:15.
  const executed = await colleague.read<Visit>(`/api/visit/${evening.resourceId}`);
  expect(executed).toMatchObject({ status: 'EXECUTED', identityValidation: { type: 'CHIP', ssin: WOUTERS.ssin } });
  // The card's address takes the first place, and the one the colleague added stays behind it.
  expect((await colleague.read<Patient>(pathOf(WOUTERS))).addressList).toMatchObject([
    { street: 'Stationsdreef', number: '12', box: 'bus 3', postalCode: '1500', city: 'Halle' },
    HOLIDAY_HOME,
  ]);
  expect(errors).toEqual([]);
});

test('the nurse completes the address of a patient whom only the server knew', async () => {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  // Both addresses are the same at first, so the result shows that the card replaces the first and
  // leaves the second alone.
  await colleague.change(pathOf(VERBEKE), { addressList: [HOLIDAY_HOME, HOLIDAY_HOME] });
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().waitFor();
  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'Eid stub');
  await cardReader(page, 'insert', 'Wouters');
  // The screen fills its fields from the inserted card. Typing before that has happened could be
  // overwritten by it.
  await expect.poll(() => page.getByLabel('Last name').inputValue()).toBe('Wouters');
  const onCard = {
    'First name': VERBEKE.firstName,
    'Last name': VERBEKE.lastName,
    Ssin: VERBEKE.ssin!,
    Address: 'Hoogstraat 5',
    // Several municipalities have this postal code.
    'Postal code': '1755',
    City: 'Ergens',
  };
  for (const [label, value] of Object.entries(onCard)) {
    await page.getByLabel(label, { exact: true }).fill(value);
  }
  await page.getByRole('switch', { name: 'Enable the eID stub' }).click();
  await titleAction(page).click();
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  // The same card is inserted, but with the stub enabled it is read with the data typed above, so
  // the app meets the other patient.
  await cardReader(page, 'insert', 'Wouters');

  // The city on the card matches none of the municipalities with this postal code, so the nurse
  // has to pick one.
  await page.getByTestId('zipCityInput').click();
  await page.getByText('1755 Leerbeek').click();
  // The colleague's change comes while the form is open. The first save therefore ends in an
  // alert, and the second has to keep the new telephone number.
  await colleague.change(pathOf(VERBEKE), { telephone: '02 000 09 09' });
  await save(page);
  await page.getByRole('alert').last().waitFor();
  await save(page);
  await page.getByText('Nieuw bezoek').last().waitFor();

  expect(await colleague.read(pathOf(VERBEKE))).toMatchObject({
    telephone: '02 000 09 09',
    photo: true,
    addressList: [{ street: 'Hoogstraat', number: '5', postalCode: '1755', city: 'Leerbeek' }, HOLIDAY_HOME],
  });
  const created = (await server.readLedger()).filter(
    ({ method, path }) => method === 'POST' && path === '/api/patient',
  );
  // The server knew this patient all along, so she may only be updated.
  expect(created).toEqual([]);
  expect(errors).toEqual([]);
});

test('a namesake keeps her own data when the card is not hers', async () => {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const before = await colleague.read(pathOf(OTHER_JEANNE_WILLEMS));
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().waitFor();
  await cardReader(page, 'insert', 'Willems');
  await page.getByText('2 augustus 1943').click();
  // Cancelling here means that the first choice was a mistake; nothing of the card may be stored
  // for that patient.
  await page.getByRole('dialog', { name: 'Is dit dezelfde persoon?' }).getByText('Annuleren').click();
  // `last()`: the dialog shows the card's date first.
  await page.getByText('8 februari 1943').last().click();
  await page.getByText('Nieuw bezoek').last().waitFor();

  // A Belgian national number starts with the birth date as year, month and day: 8 February 1943
  // gives 430208. The number has thus gone to the card's owner.
  expect((await colleague.read<Patient>(pathOf(JEANNE_WILLEMS))).ssin).toMatch(/^430208/);
  // The whole record is compared, so a change to any field of the namesake would show.
  expect(await colleague.read(pathOf(OTHER_JEANNE_WILLEMS))).toEqual(before);
  expect(errors).toEqual([]);
});

test('a cancelled card puts no photo into the form for the next patient', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().waitFor();
  // Holding this write keeps the first card unfinished while the nurse cancels it and inserts the
  // next.
  await server.disturb({ method: 'PUT', path: WOUTERS.resourceId, hold: true });
  await cardReader(page, 'insert', 'Wouters');
  await server.untilHit();
  await press(page, 'Annuleren');
  await cardReader(page, 'insert', 'Ost');
  const photo = page.getByTestId('mediaPicker_avatarphotoAvatar');
  await photo.waitFor();
  // Taken before the held answer is released, so that it is surely the photo of the second card.
  const own = await photo.innerHTML();
  await server.endFaults();
  // The cancelled card's work still goes on up to its photo. Only after that write does the
  // comparison below prove anything.
  await expect.poll(async () => (await server.readLedger()).at(-1)?.path).toMatch(/photo$/);
  expect(await photo.innerHTML()).toBe(own);
  expect(errors).toEqual([]);
});

test('an open visit keeps what was entered while a card opens the form for another patient', async () => {
  await server.control('PUT', 'tenant', { featureFlags: [FeatureFlags.PATIENT_PERMISSIONS] });
  const other = await createKnownPatient();
  // The card's patient may only be read, whereas the contact of the open visit's patient can be
  // changed. The rights of the one must not be applied to the other.
  await server.disturb({ path: `permissions.*${other}`, status: 200, body: ['PATIENT_READ'] });
  const { page, errors } = await startAtVisit('Lemaire');
  const performed = page.getByLabel(/^Uitgevoerd: /).first();
  await performed.click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await press(page, 'Contactpersonen');
  await page.getByRole('button', { name: /^Lemaire Sabine/ }).click();
  const change = page.getByRole('button', { name: 'Aanpassen' });
  await change.waitFor();

  await page.getByRole('tab', { name: 'Meer' }).click();
  await cardReader(page, 'insert', 'Ost');
  await save(page);
  await page.getByLabel('Tijdstip').waitFor();
  // Waits until the rights of the card's patient have been requested, so that they could have
  // affected the screens underneath.
  await server.untilHit();
  await goBack(page);
  await change.waitFor();
  await goBack(page);
  await page.getByRole('tab', { name: /^Bezoek/ }).click();
  // The mark was never saved, so it is still there only if the open visit kept its state beneath
  // the other form.
  expect(await performed.getAttribute('aria-checked')).toBe('true');
  expect(errors).toEqual([]);
});

test("the form for a patient's new visit keeps its time when a card opens the form for another patient", async () => {
  await createKnownPatient();

  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Wouters Firmin').first().waitFor();
  // The card's form can't open until this write is answered, which leaves time to cancel and to
  // fill in another form.
  await server.disturb({ method: 'PUT', path: '/api/patient/', hold: true });
  await cardReader(page, 'insert', 'Ost');
  await server.untilHit();
  await press(page, 'Annuleren');
  await openScreen(page, 'WorkListStackNavigator', { screen: 'CreateVisitForm', params: { patient: WOUTERS } });
  // Both forms have a field with this label. The locator is resolved anew at each use, so it means
  // the form in front: first the nurse's, then the card's, then hers again.
  const time = page.getByLabel('Tijdstip').filter({ visible: true });
  await time.fill('21:45');
  await server.endFaults();
  await page.getByText('Ost Lucienne').last().waitFor();
  // The card's form must start with a time of its own and not take over what was typed in the
  // other.
  expect(await time.inputValue()).not.toBe('21:45');
  await goBack(page);
  await page.getByText('Wouters Firmin').last().waitFor();
  expect(await time.inputValue()).toBe('21:45');
  expect(errors).toEqual([]);
});
