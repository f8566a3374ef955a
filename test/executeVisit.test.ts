/*
 * Executes home visits on the phone and checks that the server ends up with each one once, with
 * the acts, identity and time that the nurse entered. Most tests fill in a visit, press the button
 * that executes it and then read the visit back through a separate client. Around that press they
 * hold answers, cut the connection, lock the app, fill the disk or let a colleague change the
 * visit. The time is read just before and after the press, and the stored execution time must lie
 * between the two.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { FeatureFlags } from '#/core/tenant/FeatureFlags.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { setupApp } from './support/setupApp.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { executeVisit, identifyWithoutCard, openVisit, press, startDay, unlock, waitForLock } from './support/nurse.ts';

const { server, openPhone, startOnline } = setupApp();

/**
 * In minutes, as waitForLock takes them: 1440, a full day, so the phone is next seen on the
 * following date.
 */
const NIGHT = 24 * 60;

/** Local time without a zone, the format of visits. */
const getTime = (page: Page) =>
  page.evaluate(() => new Date(Date.now() - new Date().getTimezoneOffset() * 60_000).toISOString().slice(0, 19));

/**
 * Matches the start of the name, so a tab is still found when other text follows its label. The
 * name goes into the pattern unescaped.
 */
const getTab = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) });

/** Opens a visit and fills it in, up to the press that executes it. */
async function prepare(page: Page, patient: string, acts: string[]) {
  await page.getByText(patient).first().click();
  for (const act of acts) {
    await page.getByRole('checkbox', { name: act, exact: true }).click();
  }
  await identifyWithoutCard(page);
}

/** Returns the times before and after the execution. */
async function execute(page: Page, patient: string, acts: string[]) {
  await prepare(page, patient, acts);
  // Read after the form is filled in, so the range holds little more than the execution itself.
  const start = await getTime(page);
  await executeVisit(page);
  return [start, await getTime(page)] as const;
}

/** Returns the server's copy of the visit. Fails when it was executed more than once. */
async function findExecuted(lastName: string): Promise<Visit> {
  const ledger = await server.readLedger();
  const client = await TestClient.signIn(server.url);
  const paths = ledger.map(({ path }) => path).filter(path => path.endsWith('/execute'));
  // Without '/execute', a ledger path is the path of the visit itself. Repeated paths are kept, so
  // a visit executed twice is read twice and ends up in `others`.
  const visits = await Promise.all(paths.map(path => client.read<Visit>(path.replace('/execute', ''))));
  const [visit, ...others] = visits.filter(({ patient }) => patient.lastName === lastName);
  expect(others).toEqual([]);
  // Undefined when no visit of this patient has been executed, in spite of the return type. The
  // tests that poll until it is defined rely on this.
  return visit!;
}

/**
 * Narrows a visit to the fields that the tests compare in full. A visit without identity
 * validation gives three undefined values and no error.
 */
const describeVisit = ({ status, identityValidation, interventions }: Visit) => ({
  status,
  identity: [identityValidation?.type, identityValidation?.documentType, identityValidation?.ssin],
  acts: interventions.map(intervention => [intervention.code.code, intervention.status]),
});

test('a visit that the nurse executes is on the server as she entered it', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.evaluate(() => {
    const count = { taps: 0 };
    Object.assign(window, { count });
    // The last argument selects the capture phase, so a click is counted even when a handler
    // further down stops it. The count lives on the window and would be lost by a reload.
    window.addEventListener('click', () => count.taps++, true);
  });
  await page.getByText('Peeters Godelieve').first().waitFor();
  // The list stays unanswered during the execution, so the visit can only show up as executed from
  // what the phone itself knows.
  await server.disturb({ path: 'summary/paged', hold: true, times: 9 });
  const [start, end] = await execute(page, 'Peeters Godelieve', ['Uitgevoerd: Toilet']);
  expect(await page.evaluate('window.count.taps')).toBe(6);
  // It is there before the server has listed it.
  await getTab(page, 'Uitgevoerd').click();
  await page.getByText('Peeters Godelieve').first().waitFor();
  await server.endFaults();
  const requests = (await server.readRequests()).map(({ path }) => path);
  // Cuts the log at the first execution. Counts requested earlier, while the day was loading, do
  // not matter.
  const sinceThen = requests.slice(requests.findIndex(path => path.endsWith('/execute')));
  expect(sinceThen.filter(path => path.includes('/statusCount'))).toHaveLength(1);

  const visit = await findExecuted('Peeters');
  expect(describeVisit(visit)).toEqual({
    status: 'EXECUTED',
    identity: ['MANUAL', 'NONE', '44010590471'],
    acts: [['TOILET_1', 'EXECUTED']],
  });
  // Both sides have the same fixed-width format, so comparing the strings compares the times. They
  // are whole seconds, so the two ends are included.
  expect(visit.executionDateTime! >= start && visit.executionDateTime! <= end).toBe(true);
  expect(errors).toEqual([]);
});

// Each row lists the buttons to press before 'Bevestigen', in order, and the identity to expect as
// type, document and number. Without the flags the visit is stored with no identity at all.
test.each([
  {
    tenant: 'asks for the card among the care acts',
    featureFlags: [],
    buttons: ['Bezoek uitvoeren'],
    identity: [undefined, undefined, undefined],
  },
  {
    tenant: 'needs no card',
    featureFlags: [FeatureFlags.VISIT_NEW_VALIDATION_FLOW, FeatureFlags.COVID],
    buttons: ['Acties', 'Bezoek bewaren zonder identiteitsvalidatie'],
    identity: ['MANUAL', 'VIGNETTE_BARCODE', '44010590471'],
  },
])('a visit is executed without a card for a tenant that $tenant', async ({ featureFlags, buttons, identity }) => {
  // Set before the phone opens, so the app finds these flags from its first start.
  await server.control('PUT', 'tenant', { featureFlags });
  const { page, errors } = await openPhone();
  await startDay(page);
  await openVisit(page, 'Peeters Godelieve');
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
  for (const name of [...buttons, 'Bevestigen']) {
    await press(page, name);
  }
  await getTab(page, 'Uitgevoerd').waitFor();
  expect(describeVisit(await findExecuted('Peeters'))).toEqual({
    status: 'EXECUTED',
    identity,
    acts: [['TOILET_1', 'EXECUTED']],
  });
  expect(errors).toEqual([]);
});

test('without a connection her visits wait on the phone, and go out once when it returns', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  await goOffline(page);

  const [start, end] = await execute(page, 'Peeters Godelieve', ['Niet uitgevoerd: Toilet']);
  // This reload and the one before the connection returns clear the page's memory, so the waiting
  // visits must come from the phone's storage.
  await page.reload();
  await unlock(page);
  await execute(page, 'Benhaddou Driss', ['Uitgevoerd: Oogdruppels of oogzalf']);
  await getTab(page, 'Uitgevoerd').click();
  await page.getByText('Peeters Godelieve').first().waitFor();
  await page.reload();
  await restoreConnection(page);
  await unlock(page);

  // Waits for the visit that was entered last. The one for Peeters is then read without polling,
  // so this counts on it having gone out first.
  await expect.poll(() => findExecuted('Benhaddou')).toBeDefined();
  const visit = await findExecuted('Peeters');
  // The visit is executed although its one act is not: the status of a visit and that of its acts
  // are separate.
  expect(describeVisit(visit)).toEqual({
    status: 'EXECUTED',
    identity: ['MANUAL', 'NONE', '44010590471'],
    acts: [['TOILET_1', 'NOT_EXECUTED']],
  });
  expect(visit.executionDateTime! >= start && visit.executionDateTime! <= end).toBe(true);
  expect(errors).toEqual([]);
});

test('when a colleague has changed the visit meanwhile, a second press executes it with both changes', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await prepare(page, 'Peeters Godelieve', ['Uitgevoerd: Toilet']);
  const client = await TestClient.signIn(server.url);
  // The id is derived from the day offset, the start time and the patient, so these must match a
  // seeded visit: today at 07:50.
  const path = `/api/visit/${seedVisitId(0, '07:50', namedPatients(new Clock()).GODELIEVE_PEETERS)}`;
  const { executor } = await client.read<Visit>(path);
  const supervisingNurse = { ...executor, code: 'persmidwife' };
  // The form on the phone already holds the older copy, so the press below meets a visit that has
  // changed since.
  await client.change(path, { note: 'Sleutel bij de buren', supervisingNurse });

  // The first press brings in the colleague's note. The ticked act must survive it, as nothing is
  // entered again before the second press.
  await press(page, 'Bezoek uitvoeren');
  await page.getByText('Iemand anders heeft dit intussen gewijzigd').waitFor();
  await page.getByText('Sleutel bij de buren').waitFor();
  await executeVisit(page);
  const visit = await findExecuted('Peeters');
  expect(describeVisit(visit).acts).toEqual([['TOILET_1', 'EXECUTED']]);
  expect(visit).toMatchObject({ note: 'Sleutel bij de buren', supervisingNurse });
  expect(errors).toEqual([]);
});

test('a visit whose execution ends after the app was locked shows no patient before the PIN', async () => {
  const { page, errors } = await openPhone();
  // The fake clock lets the time until the lock pass at once. The reload starts the app again
  // under it, so no timer of the real clock remains.
  await page.clock.install();
  await page.reload();
  await startDay(page);
  await prepare(page, 'Peeters Godelieve', ['Uitgevoerd: Toilet']);
  await server.disturb({ path: '/execute', hold: true });
  // Starts listening before the press, so the answer cannot be missed. It is held until the app
  // has locked, and the execution then ends behind the lock.
  const answer = page.waitForResponse(/\/execute$/);
  await press(page, 'Bezoek uitvoeren');
  await server.untilHit();
  await waitForLock(page);
  await server.endFaults();
  await answer;
  // There is no event for something that stays hidden, so a fixed pause gives the app time to
  // handle the answer.
  await page.waitForTimeout(500);
  expect(
    await page
      .getByText(/Peeters|Lemaire/)
      .filter({ visible: true })
      .count(),
  ).toBe(0);
  await unlock(page);
  await getTab(page, 'Uitgevoerd').click();
  await page.getByText('Peeters Godelieve').first().waitFor();
  expect(errors).toEqual([]);
});

// With `isLate` the server's answer is held until the app has locked; otherwise the question is on
// screen before that. Without an `answer` the visit must go out with no question to the nurse.
test.each([
  { comes: 'after the app was locked', minutes: 16, isLate: true, answer: 'Nee' },
  { comes: 'in the evening and is seen in the morning', minutes: NIGHT, isLate: false, answer: 'Nee' },
  { comes: 'too late, as it is morning', minutes: NIGHT, isLate: true, answer: undefined },
])('a visit is executed once, at the time of the press, when its question comes $comes', async each => {
  const { minutes, isLate, answer } = each;
  const { page, errors } = await openPhone();
  await page.clock.install();
  await page.reload();
  await startDay(page);
  await prepare(page, 'Goossens', ['Uitgevoerd: Inspuiting van insuline']);
  await server.disturb({ path: '/visit/validate', hold: true });
  const question = page.getByText(/samenvoegen met het bezoek op 07:12/);
  const received = page.waitForResponse(/\/visit\/validate$/);
  const start = await getTime(page);
  await press(page, 'Bezoek uitvoeren');
  await server.untilHit();
  // The validation is still held here, so the two readings enclose the press. A time taken 16 or
  // 1440 minutes later, when the question is answered, would fall outside them.
  const end = await getTime(page);
  if (!isLate) {
    await server.endFaults();
    await question.waitFor();
  }
  await waitForLock(page, minutes);
  await server.endFaults();
  await received;
  await page.waitForTimeout(500);
  // The question must be gone behind the lock, also when it was already on screen, and it returns
  // after the PIN.
  expect(await question.count()).toBe(0);
  await unlock(page);
  if (answer) {
    await question.waitFor();
    await press(page, answer);
  }
  await expect.poll(() => findExecuted('Goossens')).toBeDefined();
  const { executionDateTime } = await findExecuted('Goossens');
  expect(executionDateTime! >= start && executionDateTime! <= end).toBe(true);
  await getTab(page, 'Uitgevoerd').waitFor();
  expect(errors).toEqual([]);
});

test('on a full phone without a connection the form keeps what the nurse entered', async () => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Peeters Godelieve').first().waitFor();
  await goOffline(page);
  await prepare(page, 'Peeters Godelieve', ['Uitgevoerd: Toilet']);

  await page.evaluate(() => {
    // Keeps the real method, so that makeRoom can put it back. Until then each write through `put`
    // fails with the error that browsers give for a full disk.
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('The disk is full', 'QuotaExceededError');
    };
    Object.assign(window, { makeRoom: () => (IDBObjectStore.prototype.put = put) });
  });
  await press(page, 'Bezoek uitvoeren');
  await page.getByRole('alert').first().waitFor();
  await page.getByRole('button', { name: 'Manuele ingave' }).waitFor();
  // The tick must survive the failed write, because the second press executes the form as it
  // stands.
  expect(await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).isChecked()).toBe(true);

  await page.evaluate('window.makeRoom()');
  await press(page, 'Bezoek uitvoeren');
  await getTab(page, 'Uitgevoerd').click();
  await page.getByText('Peeters Godelieve').first().waitFor();
  expect(errors).toEqual([]);
});

test("another patient's identity is refused, and explained at every press", async () => {
  const { page, errors } = await startOnline();
  // The pattern takes one path part after 'visit' and no query, so '/execute' goes through
  // unchanged. The visit itself arrives with a number that is not its patient's.
  await page.route(/\/api\/visit\/[^/?]+$/, async route => {
    const response = await route.fetch();
    const identityValidation = { type: 'MANUAL', documentType: 'NONE', ssin: '38031290242' };
    await route.fulfill({ response, json: { ...((await response.json()) as Visit), identityValidation } });
  });
  await page.getByText('Peeters Godelieve').first().click();
  await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
  const explanation = page.getByRole('alert').filter({ hasText: 'komt niet overeen met dat van de patient' });
  // Undefined while there is no message, which fails the comparison below, so the poll goes on
  // until one appears.
  const getTop = async () => (await explanation.boundingBox())?.y;
  // Two rounds, because an explanation given at the first press alone would pass a single one.
  for (let attempt = 0; attempt < 2; attempt++) {
    await press(page, 'Bezoek uitvoeren');
    // The message slides in from the top, and out again when it is touched.
    await expect.poll(getTop).toBeGreaterThan(60);
    // With `force`, Playwright does not wait until the element is still and uncovered.
    await explanation.click({ force: true });
    // A negative top means that the message has left the screen, so the next round cannot mistake
    // it for a new one.
    await expect.poll(getTop).toBeLessThan(0);
  }
  expect(errors).toEqual([]);
});
