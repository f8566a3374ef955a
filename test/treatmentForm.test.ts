/*
 * Edits the treatments of one care plan through the form while a second client, `colleague`, reads
 * and rewrites the same plan on the back end. A treatment has no fixed place: the form is opened
 * by index, and the tests shift or remove entries behind its back to see that it still finds the
 * right one. `page`, `errors` and `colleague` are renewed before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Page } from 'playwright-core';
import type { CarePlan } from '#/foundation/records/CarePlan.ts';
import { Clock } from '../server/Clock.ts';
import { GOOSSENS_PLAN } from '../server/seed/carePlanIds.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { TestClient } from '../server/TestClient.ts';
import { openVisit, press, startDay, waitForMessage } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();
const patientResourceId = namedPatients(new Clock()).GOOSSENS.resourceId;
const path = `/api/patient/${patientResourceId}/carePlan/${GOOSSENS_PLAN}`;
let page: Page;
let errors: string[];
let colleague: TestClient;

/**
 * Without an index the form adds a treatment at the end of the list; with one it edits the entry
 * at that place.
 */
const open = (index?: number) =>
  openScreen(page, 'TreatmentForm', { patientResourceId, carePlanResourceId: GOOSSENS_PLAN, index });
const hasLeft = () => page.getByTestId('form.save').waitFor({ state: 'detached' });
const posology = () => page.getByTestId('treatmentForm.posology');
const chooseMedication = async (name: string) => {
  await page.getByTestId('treatmentForm.medication').click();
  await page.getByRole('dialog').getByText(name, { exact: true }).click();
};
const readActivities = async () => (await colleague.read<CarePlan>(path)).activities ?? [];
/**
 * Replaces the whole list, so a test passes the entries that must stay as well.
 */
const writeActivities = (activities: CarePlan['activities']) => colleague.change(path, { activities });

beforeEach(async () => {
  colleague = await TestClient.signIn(server.url, 'PNO');
  ({ page, errors } = await openPhone());
  await startDay(page);
  await openVisit(page, 'Goossens Maria');
});

test('a posology needs a medication, and is emptied when another medication is chosen', async () => {
  await open();
  await page.getByTestId('treatmentForm.treatment').click();
  await page.getByText('Verband').click();
  expect(await posology().isEditable()).toBe(false);
  await chooseMedication('Amilodor 5 mg');
  await posology().fill('Dun laagje');
  await chooseMedication('Cardolix 5 mg');
  await expect.poll(() => posology().inputValue()).toBe('');
  await press(page, 'Bewaren');
  await hasLeft();
  const added = (await readActivities()).at(-1);
  expect(added).toMatchObject({ codeText: 'BANDAGING', medicationRequest: { medicationName: 'Cardolix 5 mg' } });
  expect(added?.medicationRequest?.dosage).toBeUndefined();

  await open(1);
  await expect.poll(() => posology().inputValue()).toBe('1 tablet');
  await chooseMedication('Amilodor 5 mg');
  await expect.poll(() => posology().inputValue()).toBe('');

  // The form must also recognise a code in lower case: its label is still 'Compressie'.
  await writeActivities([{ codeText: 'compression' }]);
  await open(0);
  await page.getByTestId('treatmentForm.treatment').getByText('Compressie').waitFor();
  expect(errors).toEqual([]);
});

test('a treatment that could not be saved stays in the form, and the next press saves it where it is now', async () => {
  const before = await readActivities();
  await open(1);
  await posology().fill('2 tabletten');
  await server.disturb({ method: 'PUT', path: '/carePlan/', status: 504, times: 2 });
  await press(page, 'Bewaren');
  await waitForMessage(page, 'Er ging iets mis');
  // An entry put in front moves the edited one from index 1 to 2. Saving by the old index would
  // overwrite a neighbour, so the order of the codes and `after[2]` are both checked.
  await writeActivities([{ codeText: 'Van een collega' }, ...before]);
  await press(page, 'Bewaren');
  await hasLeft();
  const after = await readActivities();
  expect(after.map(({ codeText }) => codeText)).toEqual(['Van een collega', ...before.map(({ codeText }) => codeText)]);
  expect(after[2]?.medicationRequest).toMatchObject({
    dosage: '2 tabletten',
    description: 'Cardolix 5 mg, 2 tabletten',
  });

  await open(2);
  await press(page, 'Acties');
  await page.getByTestId('treatmentForm.delete').click();
  // The colleague's list no longer holds the treatment at the moment the nurse confirms. The one
  // entry left is the colleague's own, and it must survive the delete.
  await writeActivities([{ codeText: 'Van een collega' }]);
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ja' }).click();
  await waitForMessage(page, 'Deze behandeling werd intussen gewijzigd of verwijderd');
  expect(await readActivities()).toHaveLength(1);
  expect(errors).toEqual([]);
});

test('the treatment that the nurse presses opens, although a colleague has removed the one above it', async () => {
  await openScreen(page, 'CarePlanDetails', { patientResourceId, carePlanId: GOOSSENS_PLAN });
  const pencils = page.getByRole('button', { name: /^Aanpassen: / });
  await pencils.nth(1).waitFor();
  const [, pressed, ...others] = await readActivities();
  // The first treatment goes, so the pressed one now has index 0 in the plan while its pencil is
  // still the second on the screen. Opening index 1 of the new list would miss it.
  await writeActivities([pressed!, ...others]);
  await pencils.nth(1).click();
  await expect.poll(() => posology().inputValue()).toBe(pressed!.medicationRequest!.dosage);
  expect(errors).toEqual([]);
});
