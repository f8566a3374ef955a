/*
 * Checks that nothing opens over a form with unsaved input until the nurse agrees. The first test
 * goes through a list of forms: each round holds the server's answer to a card reading, enters
 * something in a form, then releases the answer and replies to the question both ways. The second
 * stacks two unsaved forms and follows a message to another visit, which takes one agreement for
 * each form. Both use a colleague's client to prepare or change records behind the phone's back.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { cardReader } from './support/cardReader.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import {
  enterValue,
  goBack,
  identifyWithoutCard,
  openVisit,
  press,
  startDay,
  waitForMessage,
} from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startAtVisit } = setupApp();
const clock = new Clock();
const { LEMAIRE, WOUTERS } = namedPatients(clock);
const { resourceId: patientResourceId } = LEMAIRE;

/**
 * More than one screen can be in the page at once, so this takes the last visible match as the one
 * on top.
 */
const name = (page: Page) => page.getByTestId('patientInformationFullName').filter({ visible: true }).last();
const field = (page: Page) => page.getByRole('textbox').filter({ visible: true }).last();
/**
 * Returns a function and not the text, so the test can read the field again after the question has
 * been answered.
 */
const type = async (page: Page) => {
  await field(page).fill('Typed');
  return () => field(page).inputValue();
};
const tick = (name: string | RegExp) => async (page: Page) => {
  const box = page.getByRole('checkbox', { name }).filter({ visible: true }).last();
  await box.click();
  return () => box.isChecked();
};

/** One of each kind, with its parameters, and a function that enters something and returns how to read it. */
const listForms = (visit: Visit) =>
  [
    ['PatientForm', { patientResourceId }, type],
    ['PatientForm', undefined, type],
    ['PatientNoteForm', { patientResourceId }, type],
    ['TextAreaForm', { patientResourceId, header: 'Tekst' }, type],
    ['UploadFile', { patientResourceId }, type],
    [
      'CancelVisit',
      undefined,
      async (page: Page) => {
        // Works from the visit that is already open, as do the other entries that press their way
        // to a form.
        await press(page, 'Acties');
        await press(page, 'Bezoek annuleren');
        return tick('Patiënt weigert de zorg')(page);
      },
    ],
    ['IdManualInput', { visit, documentType: 'EID_CARD' }, type],
    [
      'InformedConsent',
      { patientId: patientResourceId, type: 'REGISTER' },
      async (page: Page) => {
        await press(page, 'Doorgaan');
        await page.getByRole('switch').click();
        return () => page.getByRole('switch').isChecked();
      },
    ],
    [
      'WoundEvaluationForm',
      undefined,
      async (page: Page) => {
        // Ticking this task brings up the field for the length. The value is read back from the
        // last visible text box.
        await page.getByTestId(/_taskOption\.woundcare$/).click();
        await enterValue(page, 'Lengte', '25');
        return () => field(page).inputValue();
      },
    ],
  ] as const;

test('a card that is read late closes no form with unsaved input, unless the nurse agrees', async () => {
  const colleague = await TestClient.signIn(server.url, 'PNO');
  // The card is that of the visit's patient: after a cancelled reading, no other visit opens.
  await colleague.change(`/api/patient/${WOUTERS.resourceId}`, { ssin: undefined });
  // Wouters gives up the number before Lemaire receives it, so the two never share it. From here
  // on the card 'Wouters' leads to Lemaire.
  await colleague.change(`/api/patient/${patientResourceId}`, { ssin: WOUTERS.ssin });
  const { page, errors } = await openPhone();
  await startDay(page);
  const visit = await colleague.read<Visit>(`/api/visit/${seedVisitId(0, '08:30', LEMAIRE)}`);
  const question = page.getByRole('alertdialog');
  for (const [index, [screen, params, enter]] of listForms(visit).entries()) {
    await page.getByText('Wouters Firmin').first().waitFor();
    // The new address on the card is refused each time, but the visit opens all the same.
    const body = { message: '', uniqueId: '', code: '' };
    // Holding the answer keeps the card reading unfinished while the nurse cancels, opens the
    // visit and fills in a form.
    await server.disturb({ method: 'PUT', path: patientResourceId, status: 400, body, hold: true });
    await cardReader(page, 'insert', 'Wouters');
    // The hits add up over the rounds, so the first form waits for hit 1 and the ninth for hit 9.
    await server.untilHit(index + 1);
    await press(page, 'Annuleren');
    await cardReader(page, 'remove');
    await openVisit(page, 'Lemaire');
    // An entry without parameters starts from the visit itself. The exception is PatientForm,
    // which is also opened empty, for a new patient.
    if (params || screen === 'PatientForm') {
      await openScreen(page, screen, params as never);
    }
    const read = await enter(page);
    const entered = await read();

    // Releases the held answer: the visit of the card now wants to open while the form has input.
    await server.endFaults();
    // The first button keeps the form, and the last one, used below, agrees to leave it.
    await question.getByRole('button').first().click();
    await question.waitFor({ state: 'detached' });
    // The screen's name is on both sides, so a failure tells which form lost its input.
    expect([screen, await read()]).toEqual([screen, entered]);
    await page.keyboard.press('Escape');
    await question.getByRole('button').last().click();
    await question.waitFor({ state: 'detached' });
    // Returns to the list of visits, where the next round begins by waiting for Wouters.
    await goBack(page);
  }
  expect(errors).toEqual([]);
}, 240_000);

test('a message leads to its visit once the nurse has agreed to leave each form in its way', async () => {
  const { page, errors } = await startAtVisit('Wouters');
  await goOffline(page);
  // The pattern leaves out the boxes for acts that were not executed, so each act is marked as
  // done.
  for (const act of await page.getByRole('checkbox', { name: /^Uitgevoerd: / }).all()) {
    await act.click();
  }
  await identifyWithoutCard(page);
  // Without a connection this execution waits on the phone, and its outcome arrives later, when
  // other forms are open.
  await press(page, 'Bezoek uitvoeren');
  await openVisit(page, 'Lemaire');
  await page
    .getByRole('checkbox', { name: /^Uitgevoerd: / })
    .first()
    .click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await press(page, 'Contactpersonen');
  await page.getByRole('button', { name: /^Lemaire Sabine/ }).click();
  // The form for a card lies above the tabs.
  const openCardForm = async () => {
    await page.getByRole('tab', { name: 'Meer' }).click();
    await cardReader(page, 'insert', 'Ost');
    await page.getByText('Nieuwe patiënt').last().waitFor();
  };
  await openCardForm();
  await goBack(page);
  await press(page, 'Terug zonder opslaan');
  await page.getByText('Niet-bewaarde wijzigingen').waitFor();
  // Agreeing to leave the card form led to a second question. Cancelling that one keeps the
  // changes to Lemaire's visit, which the message must run into later.
  await press(page, 'Annuleren');
  await cardReader(page, 'remove');
  await openCardForm();
  const colleague = await TestClient.signIn(server.url, 'PNO');
  // Moves the waiting visit to tomorrow before the connection returns, so its execution meets a
  // visit that has changed.
  await colleague.change(`/api/visit/${seedVisitId(0, '11:15', WOUTERS)}`, { date: clock.day(1) });
  await restoreConnection(page);

  await waitForMessage(page, 'Bezoek nog niet bewaard');
  await page.getByRole('alert').getByText('Bezoek nog niet bewaard').click();
  await press(page, 'Terug zonder opslaan');
  await page.getByText('Lemaire Achille: uw wijzigingen worden niet bewaard').waitFor();
  // Leaving the card form is no agreement to lose the visit beneath it: Lemaire must stay on
  // screen until the second question is answered.
  expect(await name(page).innerText()).toMatch(/^Lemaire/);
  await press(page, 'Wijzigingen niet bewaren');
  await expect.poll(() => name(page).innerText()).toBe('Wouters Firmin');
  expect(errors).toEqual([]);
});
