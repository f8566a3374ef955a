/*
 * Presses a choice and the control that confirms or leaves the screen within one task, and checks
 * that the choice still counts. One visit goes through this three times: with acts, with a form
 * left by the back button, and with its own cancellation. The cancelled visit is then read back
 * from the server, which shows what was really sent.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Visit } from '#/foundation/records/Visit.ts';
import { TestClient } from '../server/TestClient.ts';
import { addData, press, titleAction } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, startAtVisit } = setupApp();

/** Presses several controls without a render in between, as they arrive on a phone that was busy meanwhile. */
async function pressInOneGo(page: Page, ...controls: Locator[]) {
  // The handles are looked up beforehand, so that one evaluate can click them all; a click per
  // locator would leave the app time to render in between.
  const elements = await Promise.all(controls.map(control => control.elementHandle()));
  await page.evaluate(all => all.forEach(element => (element as HTMLElement).click()), elements);
}

test('on a busy phone, what she chooses just before she confirms or leaves counts too', async () => {
  const { page, errors } = await startAtVisit('Peeters Godelieve');
  const option = (name: string) => page.getByRole('checkbox', { name, exact: true });
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last();

  await addData(page, 'interventions');
  const [first, second] = ['Bloedsuiker meten', 'Compressiekousen aantrekken'] as const;
  // She presses the second one again, since nothing has moved yet.
  await pressInOneGo(page, option(first), option(second), option(second), titleAction(page));
  // Both acts have to be there: the repeated press may not undo the second one.
  await option(`Uitgevoerd: ${first}`).waitFor();
  await option(`Uitgevoerd: ${second}`).waitFor();

  await addData(page, 'katz');
  await pressInOneGo(page, page.getByRole('radio').first(), button('Terug'));
  await press(page, 'Ok');

  await press(page, 'Acties');
  await press(page, 'Bezoek annuleren');
  await pressInOneGo(page, option('Patiënt weigert de zorg'), button('Bevestigen'));
  await page.getByRole('tab', { name: /^Geannuleerd/ }).waitFor();
  const cancellation = (await server.readLedger()).find(({ path }) => path.endsWith('/cancel'))!;
  const client = await TestClient.signIn(server.url);
  // Without '/cancel' the path is that of the visit itself.
  const visit = await client.read<Visit>(cancellation.path.slice(0, -'/cancel'.length));
  expect(visit.statusReasonCodes).toMatchObject([{ display: 'Patiënt weigert de zorg' }]);
  expect(errors).toEqual([]);
});
