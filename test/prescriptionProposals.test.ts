/*
 * Drives the form for a prescription proposal, and the wizard that runs that form for a series of
 * acts, in a real page against the test server. Before each test a fresh phone is opened at the
 * visit of Goossens Maria, and `page` and `errors` are replaced, so the helpers work on the phone
 * of the current test. What the app sends is read from the requests of the page, and what the
 * wizard hands back arrives through a function exposed to that page. Tests end by checking that
 * the page collected no errors.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Page } from 'playwright-core';
import type { Intervention } from '#/foundation/records/Intervention.ts';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept.ts';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { openVisit, press, startDay, waitForMessage } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
const { WOUTERS } = namedPatients(new Clock());
let page: Page;
let errors: string[];

const ids = 'prescriptionProposalForm';
const choose = (name: string) => page.getByRole('radio', { name }).click();
const fill = (field: string, text: string) => page.getByTestId(`${ids}.${field}`).fill(text);
/**
 * The form counts as closed once its act selector has gone from the page, which is how the tests
 * know that a save succeeded.
 */
const untilLeft = () => page.getByTestId(`${ids}.interventionSelect`).waitFor({ state: 'detached' });

/** Collects the bodies of the proposals that the app sends from now on. */
const collectProposals = () => {
  const bodies: Record<string, unknown>[] = [];
  // The listener sees requests, whatever their answer, so a refused proposal is collected too. It
  // keeps filling the returned array, which is why this has to run before the first save.
  page.on('request', request => {
    if (request.method() === 'POST' && request.url().endsWith('/interventionRequest/proposed')) {
      bodies.push({ url: request.url(), ...(request.postDataJSON() as object) });
    }
  });
  return bodies;
};

beforeEach(async () => {
  ({ page, errors } = await openPhone());
  await startDay(page);
  await openVisit(page, 'Goossens Maria');
});

test('a proposal is sent with the fields of the chosen options only, and stays in the form when refused', async () => {
  const bodies = collectProposals();
  // The list of acts is held back until `endFaults`, which leaves time to see the loading
  // placeholder in the dialog.
  await server.disturb({ path: 'ON_PLAN_VISIT_MOBILE', hold: true });
  await openScreen(page, 'CreatePrescriptionProposal', undefined);
  await page.getByTestId(`${ids}.interventionSelect`).click();
  await page.getByRole('dialog').getByTestId('listEmptyComponent.loading').waitFor();
  await server.endFaults();
  await page.getByRole('dialog').getByText('Toilet', { exact: true }).first().click();
  await choose('Herhaal elke');
  await choose('Einddatum');
  // Nothing but the act and two options is chosen yet, so this press brings out the messages about
  // what is missing.
  await press(page, 'Bewaren');
  await page.getByText('Selecteer een einddatum').waitFor();

  await page.getByText('Hoeveel keer per dag(en)?').waitFor();
  // The question about the amount follows the chosen unit: it first says "dag(en)" and then
  // "week(en)".
  await page.getByTestId(`${ids}.repeatEveryInterval_picker`).selectOption('week(en)');
  await page.getByText('Hoeveel keer per week(en)?').waitFor();
  await fill('repeatEveryAmount', '2');
  await fill('repeatAmountPerInterval', '3');
  // Today is refused as an end date, because the end has to come after the start.
  await page.getByRole('button', { name: 'Einddatum' }).click();
  await press(page, 'vandaag');
  await press(page, 'Bewaren');
  await page.getByText('De einddatum moet na de startdatum liggen').waitFor();
  // Switching the option after a date was picked leaves a stale end date behind, which must not
  // reach the server.
  await choose('Aantal keer');
  expect(await page.getByText('Na hoeveel keer eindigt het voorschriftvoorstel?').count()).toBe(0);
  await fill('endAfterTimes', '10');

  // The fault is used up by the first press. The second press sends the form again without
  // anything being refilled, which proves that its contents survived the refusal.
  await server.disturb({ method: 'POST', path: '/proposed', status: 400 });
  await press(page, 'Bewaren');
  await waitForMessage(page, 'Er ging iets mis');
  await press(page, 'Bewaren');
  await untilLeft();
  expect(bodies).toHaveLength(2);
  // "2" weeks becomes `period` 2 with unit WEEK, "3" per interval becomes `count` 3, and "10"
  // times becomes `quantity` 10. `toMatchObject` ignores extra fields, hence the separate check on
  // `endDate` below.
  expect(bodies[1]).toMatchObject({
    code: { description: 'Toilet' },
    frequencyType: 'Herhaal elke',
    frequencyAvailable: true,
    period: 2,
    periodUnit: 'WEEK',
    count: 3,
    quantitySelected: true,
    quantity: 10,
  });
  expect(bodies[1]).not.toHaveProperty('endDate');
  expect(errors).toEqual([]);
});

const act = (code: string, others: object = {}) =>
  ({ code, description: `Act ${code}`, ...others }) as InterventionConcept;
/**
 * The middle act already has a prescription, so the wizard has to pass over it but still hand it
 * back in its place.
 */
const interventions = [
  act('TOILET_1'),
  act('COMPR_1', { interventionRequest: { resourceId: 'prescribed' } }),
  act('GLYC/1'),
];

/** Opens the wizard, and returns the list that it will fill. */
async function openWizard(visit?: Visit) {
  const received: Intervention[][] = [];
  // The parameters reach the screen as plain data, so the callback is put on `Object.prototype`,
  // where the parameters inherit it, and forwards to this exposed function. A name can be exposed
  // once per page, so `openWizard` can be called once per test.
  await page.exposeFunction('receive', (added: Intervention[]) => received.push(added));
  // Functions can't be passed into the page together with the other parameters.
  await page.evaluate(
    `Object.defineProperty(Object.prototype, 'setInterventions', { value: added => window.receive(added) })`,
  );
  const params = { interventions, visit } as Parameters<typeof openScreen<'SuggestPrescriptionProposalsContainer'>>[2];
  await openScreen(page, 'SuggestPrescriptionProposalsContainer', params);
  return received;
}

test('the wizard makes a proposal for each act without a prescription, for the patient of the new visit', async () => {
  const bodies = collectProposals();
  // The visit that is open belongs to Goossens, and this one to Wouters. The patient in the
  // proposals therefore shows which of the two the wizard used.
  const visit = { patient: WOUTERS, executor: { resourceId: 'colleague' } } as Visit;
  const received = await openWizard(visit);
  await page.getByText('- Act GLYC/1').waitFor();
  // `count` doesn't wait, so the line above first makes sure that the list is on the screen.
  expect(await page.getByText('- Act COMPR_1').count()).toBe(0);
  await press(page, 'Volgende');

  for (const code of ['TOILET_1', 'GLYC/1']) {
    await page.getByRole('heading', { name: `voor Act ${code}` }).waitFor();
    await choose('Zonder vaste frequentie');
    await choose('Aantal keer');
    // In the second round this would find "5" if the form kept what was filled in for the previous
    // act.
    expect(await page.getByTestId(`${ids}.endAfterTimes`).inputValue()).toBe('');
    await fill('endAfterTimes', '5');
    await press(page, 'Bewaar');
  }
  await page.getByText('De voorschriftvoorstellen zijn aangemaakt').waitFor();
  // Two quick clicks must hand the acts back once, and `received` is checked for that below.
  await page.getByTestId('suggestPrescriptionProposals.saveButton').dblclick();
  await untilLeft();

  expect(bodies.map(({ patientResourceId }) => patientResourceId)).toEqual([WOUTERS.resourceId, WOUTERS.resourceId]);
  expect(received).toHaveLength(1);
  const executor = { resourceId: 'colleague' };
  // The order of the picked acts is kept. New proposals come back as drafts inside the act, while
  // the existing prescription is referred to by its id.
  expect(received[0]).toMatchObject([
    { code: { code: 'TOILET_1' }, executor, interventionRequest: { status: 'DRAFT', quantity: 5 } },
    { code: { code: 'COMPR_1' }, executor, interventionRequestResourceId: 'prescribed' },
    { code: { code: 'GLYC/1' }, executor, interventionRequest: { status: 'DRAFT' } },
  ]);
  expect(errors).toEqual([]);
});

test('skipping hands the acts back as they were picked, closing hands back nothing', async () => {
  const received = await openWizard();
  await page.getByTestId('headerBackIcon').last().click();
  await page.getByText('- Act GLYC/1').waitFor({ state: 'detached' });
  expect(received).toEqual([]);

  // The screen is opened directly this time, since the callback is still in place from
  // `openWizard`.
  const params = { interventions } as Parameters<typeof openScreen<'SuggestPrescriptionProposalsContainer'>>[2];
  await openScreen(page, 'SuggestPrescriptionProposalsContainer', params);
  await press(page, 'Sla over');
  await expect.poll(() => received).toHaveLength(1);
  // No prescription was added to the two acts that had none.
  expect(received[0]?.map(({ interventionRequest }) => interventionRequest?.resourceId)).toEqual([
    undefined,
    'prescribed',
    undefined,
  ]);
  expect(errors).toEqual([]);
});
