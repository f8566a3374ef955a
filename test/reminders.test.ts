/*
 * Follows the reminders icon in the patient header: absent for a patient without reminders,
 * leading to the list for one who has them, and keeping that list when a refresh fails.
 */
import { expect, test } from 'vitest';
import { press, startDay } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();

test('the icon in the header opens what is still to be done about the patient', async () => {
  // The feature flag has to be set before the phone opens, so that the app starts with it.
  await server.control('PUT', 'tenant', { featureFlags: ['visitra.reminder'] });
  const { page, errors } = await openPhone();
  await startDay(page);
  const icon = page.getByRole('button', { name: 'Taken', exact: true });
  const back = page.getByTestId('patientHeaderBackIcon').filter({ visible: true });
  await page.getByText('Wouters Firmin').first().click();
  await page.getByRole('tab', { name: /^Bezoek/ }).waitFor();
  // The visit tab was awaited first, because `count` would also give 0 on a header that isn't
  // there yet.
  expect(await icon.count()).toBe(0);
  await back.click();

  await page.getByText('Lemaire Achille').first().click();
  await icon.click();
  // The pattern allows no further underscore, so elements inside a card with longer ids aren't
  // counted.
  const cards = page.getByTestId(/^reminder\.item_[^_]+$/);
  await expect.poll(() => cards.count()).toBe(3);
  expect(await cards.first().innerText()).toContain('De wondzorg kennisgeving is verlopen.');

  // When refetching fails, the loaded reminders stay.
  await server.disturb({ path: '/reminder', status: 500 });
  await press(page, 'Vernieuwen');
  // The failure has to have happened before the cards are counted, or the check would prove
  // nothing.
  await server.untilHit();
  expect(await cards.count()).toBe(3);
  await back.click();
  await page.getByRole('tab', { name: /^Bezoek/ }).waitFor();
  expect(errors).toEqual([]);
});
