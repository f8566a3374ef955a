import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { identifyWithoutCard, openCareFile, press, startDay, titleAction } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
const PATIENT = 'Peeters Godelieve';

const openActions = async (page: Page) => {
  await page.getByText(PATIENT).first().click();
  await press(page, 'Acties');
};

/** What the nurse does up to the press that saves, and the request that this sends. */
const saves: [string, string, (page: Page) => Promise<void>][] = [
  [
    'a visit',
    '/execute$',
    async page => {
      await page.getByText(PATIENT).first().click();
      await page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true }).click();
      await identifyWithoutCard(page);
      await press(page, 'Bezoek uitvoeren');
    },
  ],
  [
    'a form',
    '/api/visit/[^/]+$',
    async page => {
      await openActions(page);
      await page.getByTestId('moreActions.edit').click();
      await page.getByTestId('form.save').click();
    },
  ],
  [
    'a questionnaire',
    '/patientNote$',
    async page => {
      await openCareFile(page, PATIENT);
      await page.getByTestId('careFileTab.patientNotes').click();
      await titleAction(page).click();
      await page.getByRole('textbox', { name: 'Notitie' }).fill('Bel twee keer.');
      await titleAction(page).click();
    },
  ],
  [
    'a deletion',
    '/api/visit/[^/]+$',
    async page => {
      await openActions(page);
      await page.getByTestId('moreActions.delete').click();
      await page.getByRole('alertdialog').getByRole('button', { name: 'Verwijder' }).click();
    },
  ],
];

test.each(saves)('while %s is being saved, the app takes no press, no key and no text', async (_, path, save) => {
  const { page, errors } = await openPhone();
  await startDay(page);
  await server.untilDayIsLoaded();
  await server.disturb({ path, hold: true, times: 9 });
  await save(page);
  const notice = page.getByText('Bezig met bewaren...');
  await notice.waitFor();

  const shown = await page.locator('body').innerText();
  const arrow = await page
    .getByTestId(/HeaderBackIcon$/)
    .last()
    .boundingBox();
  await page.mouse.click(arrow!.x + arrow!.width / 2, arrow!.y + arrow!.height / 2);
  await page.keyboard.press('Escape');
  await page.keyboard.type('Late');
  expect(await page.locator('body').innerText()).toBe(shown);

  await server.endFaults();
  await notice.waitFor({ state: 'detached' });
  const sent = (await server.readLedger()).filter(row => new RegExp(path).test(row.path));
  expect(sent).toHaveLength(1);
  expect(errors).toEqual([]);
});
