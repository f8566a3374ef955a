/*
 * Walks one signed-in page through eight screens and turns the mouse wheel near the left and right
 * edges of each. `lists` is a route as much as a table: an `open` starts from the screen that the
 * one before it left behind, so the order matters. A `row` serves as the gauge: it must be
 * visible, and its vertical position tells whether the list has moved.
 */
import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { addData, goBack, openVisit, startDay } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { openPhone } = setupApp();

const WIDTH = 1280;
/** Lower than a tablet, so that each list is longer than its page. */
const HEIGHT = 500;
/** Down at the left edge, and back at the right one. */
const THUMBS = [
  ['left', 20, 20],
  ['right', WIDTH - 20, -20],
] as const;

test('on a tablet held sideways, each list scrolls under a thumb at either edge', async () => {
  const { page, errors } = await openPhone('/', { viewport: { width: WIDTH, height: HEIGHT } });
  const patient = { patientResourceId: namedPatients(new Clock()).GOOSSENS.resourceId };
  const tab = (name: string) => () => page.getByRole('tab', { name }).last().click();
  const lists: { name: string; open: () => Promise<unknown>; row: Locator }[] = [
    { name: 'worklist', open: () => startDay(page), row: page.getByTestId('worklistItem.patientName').first() },
    { name: 'visit', open: () => openVisit(page, 'Françotte'), row: page.getByText('Interventies & taken') },
    { name: 'patient', open: tab('Patiënt'), row: page.getByText('Opmerkingen') },
    { name: 'care file', open: tab('Zorgdossier'), row: page.getByText('Journaal') },
    {
      name: 'vital parameters',
      open: () => openScreen(page, 'ObservationOverview', patient),
      row: page.getByTestId('vitalParameterOverviewScreen.item3'),
    },
    {
      name: 'values of one parameter',
      async open() {
        await page.getByTestId('vitalParameterOverviewScreen.item1').click();
        await tab('Overzicht')();
      },
      row: page.getByTestId('container1'),
    },
    {
      name: 'evaluations',
      open: () => openScreen(page, 'KatzOverview', patient),
      row: page.getByText('Katz-score').nth(1),
    },
    {
      name: 'options',
      // Three steps back undo the three screens opened before this: the evaluations, the values of
      // one parameter and the vital parameters. After that the tabs of the visit can be reached
      // again.
      async open() {
        for (const _ of ['evaluations', 'values', 'vital parameters']) {
          await goBack(page);
        }
        await tab('Bezoek')();
        await addData(page, 'interventions');
      },
      row: page.getByText('Toilet', { exact: true }).last(),
    },
  ];
  for (const { name, open, row } of lists) {
    await open();
    await row.waitFor();
    for (const [edge, x, distance] of THUMBS) {
      const top = async () => (await row.boundingBox())!.y;
      const before = await top();
      await page.mouse.move(x, HEIGHT / 2);
      // The wheel turns 20 down at the left and 20 up at the right. If the row goes from 400 to
      // 380, `before - top` is 20 and its sign matches; no movement gives 0, which matches
      // neither, so the poll turns the wheel again.
      const hasScrolled = async () => {
        await page.mouse.wheel(0, distance);
        return Math.sign(before - (await top())) === Math.sign(distance);
      };
      // Again, because a page that is still sliding in isn't there yet.
      await expect.poll(hasScrolled, { message: `${name}, at the ${edge}` }).toBe(true);
    }
  }
  expect(errors).toEqual([]);
});
