/*
 * Checks that care plans can be edited through the app without losing or doubling anything, even
 * when requests fail or a colleague writes at the same time. The helpers open a plan and fill in
 * its forms on the page, while a `TestClient` acts as the colleague and reads what the server has
 * stored. Most checks therefore have two sides: what the nurse sees, and what the plan on the
 * server contains. The order of reading and writing between the two decides whether a conflict
 * arises, so it can't be changed freely.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { CarePlan } from '#/foundation/records/CarePlan.ts';
import { Clock } from '../server/Clock.ts';
import { GOOSSENS_PLAN } from '../server/seed/carePlanIds.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { seedVisitId } from '../server/seed/visits.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { press, titleAction, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, startAtCareFile } = setupApp();
const { GOOSSENS } = namedPatients(new Clock());
const planPath = `/api/patient/${GOOSSENS.resourceId}/carePlan/${GOOSSENS_PLAN}`;

/**
 * Reads through the client and not through the page, so it shows what is stored whatever the app
 * displays.
 */
const readPlan = (client: TestClient) => client.read<CarePlan>(planPath);
const save = (page: Page) => titleAction(page).click();
/**
 * Takes the last match, because a screen below the current one can still be in the page with a
 * title of its own. `add` and `chooseTitle` use `last` in the same way.
 */
const untilTitle = (page: Page, title: string) =>
  page.getByTestId('titleWithActionsTitle').getByText(title, { exact: true }).last().waitFor();
const description = (page: Page) => page.getByRole('textbox', { name: 'Omschrijving' });
/**
 * Looks inside the dialog, so that an Ok button elsewhere isn't pressed.
 */
const confirm = (page: Page) => page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();

/**
 * The nurse comes first, so a test that wants another plan with the default nurse passes
 * `undefined` for her.
 */
async function openCarePlan(nurse?: RegExp, title = 'Veilig thuis blijven') {
  const phone = await startAtCareFile('Goossens Maria', nurse);
  await phone.page.getByTestId('careFileTab.careplan').click();
  await phone.page.getByText(title).click();
  return phone;
}

async function add(page: Page, what: string) {
  await page.getByRole('button', { name: 'Toevoegen' }).last().click();
  await page.getByText(what).last().click();
}

async function chooseTitle(page: Page, field: string, title: string) {
  await page.getByTestId(field).click();
  // Searches for the first six characters, such as "Slecht" for "Slecht slapen", and then presses
  // the result with the full title, since the search may give others too.
  await page.getByRole('searchbox').fill(title.slice(0, 6));
  await page.getByText(title, { exact: true }).last().click();
}

test('a problem gets a goal and a result, each stored once, and all can be taken back', async () => {
  const { page, errors } = await openCarePlan();
  const colleague = await TestClient.signIn(server.url, 'PNO');
  await add(page, 'Voeg probleem toe');
  await page.getByTestId('problemForm.titleInput').click();
  // The text has 15 characters, so 18 copies make 270, which is over the limit of 255.
  await page.getByRole('searchbox').fill('Slaapt slecht. '.repeat(18));
  await press(page, 'Toevoegen');
  await page.getByRole('alert').getByText('beperkt tot 255 tekens').waitFor();
  expect(await titleAction(page).isDisabled()).toBe(true);
  await chooseTitle(page, 'problemForm.titleInput', 'Slecht slapen');
  // With the slash at the end this matches the reading of a single plan, not of the list. The
  // problem itself is saved; what fails is reading the plan afterwards.
  await server.disturb({ path: '/carePlan/', status: 500 });
  await save(page);
  // The plan below the form lacks the problem until it can be read again.
  await page.getByText('Misschien niet meer juist').waitFor();
  await press(page, 'Vernieuwen');
  await page.getByTestId('problem').getByText('Slecht slapen').click();

  // A result needs a goal to belong to. Without one the nurse gets a message, and the goal has to
  // be added first.
  await add(page, 'Voeg resultaat toe');
  await page.getByRole('alert').getByText('nog geen doelstelling').waitFor();
  await add(page, 'Voeg doelstelling toe');
  await page.getByTestId('goalForm.goalsInput').click();
  await page.getByText('Typ minstens 3 tekens.').waitFor();
  await page.getByRole('searchbox').fill('Rust vinden');
  await press(page, 'Toevoegen');
  // The server saves the goal, but its answer is lost.
  await server.disturb({ method: 'POST', path: '/goal$', acts: true, status: 504 });
  // Reading the plan fails as well, so the app can't discover that way that the goal exists. The
  // second press on save must still not store it twice.
  await server.disturb({ path: '/carePlan/', status: 500 });
  await save(page);
  await page.getByRole('alert').getByText('niet beschikbaar').waitFor();
  await save(page);
  await page.getByTestId('conditionDetail.goals').getByText('Rust vinden').waitFor();

  await add(page, 'Voeg resultaat toe');
  await description(page).fill('Eén nacht doorgeslapen');
  await save(page);
  await page.getByTestId('conditionDetail.results').getByText('Eén nacht doorgeslapen').waitFor();

  const { nurseConditions = [], goals = [] } = await readPlan(colleague);
  const problems = nurseConditions.filter(problem => problem.description === 'Slecht slapen');
  expect(problems).toMatchObject([{ identification: { code: [{ code: 'N16' }] }, deletable: false }]);
  // `toMatchObject` wants arrays of equal length, so a second copy of the goal or of its result
  // would fail here.
  expect(goals.filter(goal => goal.nurseConditionResourceId === problems[0]?.resourceId)).toMatchObject([
    { identification: { codeText: 'Rust vinden' }, results: [{ status: 'PARTIALLY_SUCCESSFUL' }] },
  ]);

  // Goes from the result back to the problem, because the problem was just reported as not
  // deletable while a goal belongs to it.
  for (const [row, button] of [
    ['conditionDetail.results', 'resultForm.delete'],
    ['conditionDetail.goals', 'goalForm.delete'],
    ['conditionDetail.problem', 'problemForm.delete'],
  ] as const) {
    await page.getByTestId(row).click();
    await page.getByTestId(button).click();
    await confirm(page);
    // The form must be gone before the next row is pressed, as that row is on the page below it.
    await page.getByTestId(button).waitFor({ state: 'detached' });
  }
  await untilTitle(page, 'Veilig thuis blijven');
  await expect.poll(() => page.getByText('Slecht slapen').count()).toBe(0);
  // The one that remains is the problem that the plan had at the start.
  expect((await readPlan(colleague)).nurseConditions).toHaveLength(1);
  expect(errors).toEqual([]);
});

test('a problem that is edited later keeps its visit, and what a colleague adds meanwhile', async () => {
  const { page, errors } = await openCarePlan();
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const visitResourceId = seedVisitId(0, '07:30', GOOSSENS);
  const { nurseConditions: [before] = [] } = await readPlan(colleague);
  const path = `/api/patient/${GOOSSENS.resourceId}/nurseCondition/${before?.resourceId}`;
  const abatementDate = new Clock().today();
  // Gives the problem a visit and an end date. The returned record is the basis for the
  // colleague's second change.
  const problem = await colleague.change(path, { visitResourceId, abatementDate }, { record: before });

  await page.getByTestId('problem').click();
  await page.getByTestId('conditionDetail.problem').click();
  await description(page).fill('Ook in de badkamer');
  // Clears the end date, which is why the stored problem may not have one at the end.
  await press(page, 'Wissen');
  const evidenceText = 'Houdt zich vast aan de muur';
  // Written while the form is open, so the first save is based on an older state and is refused.
  // The second must keep both this text and the nurse's description.
  await colleague.change(path, { evidenceText }, { record: problem });
  await save(page);
  await waitForMessage(page, 'Iemand anders heeft dit intussen gewijzigd');
  await save(page);
  await page.getByTestId('conditionDetail.problem').getByText('Ook in de badkamer').waitFor();
  const [after] = (await readPlan(colleague)).nurseConditions!;
  // Three writes succeed: two by the colleague and one by the app. That brings a record from
  // version 1 to 4, as the refused save doesn't count.
  expect(after).toMatchObject({ visitResourceId, evidenceText, version: 4 });
  // Needs its own check, because `toMatchObject` accepts properties that it wasn't told about.
  expect(after).not.toHaveProperty('abatementDate');
  expect(errors).toEqual([]);
});

test('a goal that is related to a problem is shown with it, once the plan has been read again', async () => {
  const { page, errors } = await openCarePlan(undefined, 'Gezond en goed omringd');
  await page.getByTestId('goal').first().click();
  await page.getByText('Geen problemen').waitFor();
  await add(page, 'Voeg doelstelling toe');
  await page.getByTestId('goalForm.goalsInput').click();
  await page.getByRole('searchbox').fill('Vaker buiten');
  await press(page, 'Toevoegen');
  await save(page);
  // The plan shows it, not the page of the other goal.
  await page.getByTestId('goal').getByText('Vaker buiten').click();
  await page.getByTestId('conditionDetail.goals').click();
  // The index counts from zero, so this takes the second entry.
  await page.getByRole('combobox', { name: 'Gerelateerd aan' }).selectOption({ index: 1 });
  // Lets one reading of the plan through and holds the next, so the page can be seen waiting
  // before the related problem arrives.
  await server.disturb({ path: '/carePlan/', skip: 1, hold: true });
  await save(page);
  await page.getByTestId('conditionDetail.spinnner').waitFor();
  await server.endFaults();
  await page.getByTestId('conditionDetail.problem').waitFor();
  expect(errors).toEqual([]);
});

test('a treatment is changed while a colleague changes the plan', async () => {
  const { page, errors } = await openCarePlan();
  const colleague = await TestClient.signIn(server.url, 'PNO');
  await page.getByRole('button', { name: /: Bloeddruk/ }).click();
  await page.getByTestId('treatmentForm.posology').fill('2 tabletten');
  const plan = await readPlan(colleague);
  // The new activity goes in front, which moves the others up one place: the first becomes the
  // second. Saving by the old position would change the wrong treatment.
  const activities = [{ codeText: 'Van een collega' }, ...(plan.activities ?? [])];
  await colleague.change(planPath, { title: 'Veilig en wel thuis', activities });
  await press(page, 'Bewaren');
  await untilTitle(page, 'Veilig en wel thuis');
  await page.getByText('Van een collega').waitFor();
  const after = await readPlan(colleague);
  // Compares the whole order, so a lost, doubled or moved activity shows. The edited treatment is
  // the last one, which the next line reads.
  expect(after.activities?.map(({ codeText }) => codeText)).toEqual(activities.map(({ codeText }) => codeText));
  expect(after.activities?.at(-1)?.medicationRequest?.dosage).toBe('2 tabletten');
  expect(errors).toEqual([]);
});

test('plans are "none" only when the server says so, and an archived one can only be read', async () => {
  const { page, errors } = await startAtCareFile('Goossens Maria');
  await server.disturb({ path: '/carePlan', status: 500, times: 2 });
  await page.getByTestId('careFileTab.careplan').click();
  await press(page, 'Vernieuwen');
  // Both failures must have been used up. Otherwise the button could still be the one from the
  // first failure.
  await server.untilHit(2);
  await page.getByRole('button', { name: 'Vernieuwen' }).waitFor();
  const none = page.getByText('Geen zorgplan gevonden');
  expect(await none.count()).toBe(0);

  // The `$` limits this to the list of plans; the path with a slash further down is that of a
  // single plan.
  await server.disturb({ path: '/carePlan$', status: 200, body: [] });
  await press(page, 'Vernieuwen');
  await none.waitFor();
  // Starts empty after the earlier attempts, so the count below covers just the reconnection and
  // the press.
  const asked: string[] = [];
  page.on('request', request => asked.push(request.url()));
  await goOffline(page);
  await restoreConnection(page);

  await server.disturb({ path: '/carePlan/', status: 500 });
  await page.getByTestId('listEmptyComponent.loading').click();
  await page.getByText('Herstel na de heupbreuk').click();
  // One request when the connection returned, one for the press. Losing the connection causes none.
  expect(asked.filter(url => url.endsWith('/carePlan'))).toHaveLength(2);
  await page.getByText('Ophalen van details van het zorgplan').waitFor();
  await press(page, 'Vernieuwen');
  await page.getByTestId('problem').click();
  await page.getByTestId('conditionDetail.goals').click();
  // The problem and its goals can still be opened; the message tells that the plan is archived.
  await page.getByRole('alert').getByText('gearchiveerd').waitFor();
  expect(errors).toEqual([]);
});

test('who may not write care plans is offered nothing to add or change', async () => {
  const { page, errors } = await openCarePlan(/Fatima/);
  // A count of zero means something only once the plan is on the screen, so wait for its contents
  // first.
  await page.getByTestId('treatments').first().waitFor();
  expect(await page.getByRole('button', { name: /^(Toevoegen|Aanpassen)/ }).count()).toBe(0);
  expect(errors).toEqual([]);
});
