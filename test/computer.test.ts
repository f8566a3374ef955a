/*
 * Runs the app in a browser window of desktop size without touch, and checks what a keyboard, a
 * mouse, the back button, a reload and a second tab do to it. The tests share one server and open
 * their own page on it, start a day there and then act through roles, labels and test ids. Steps
 * that depend on an earlier effect wait for it first, by polling or by waiting for an element to
 * come or go. At the end each test expects the error list of its page to be empty.
 */
import { expect, test } from 'vitest';
import { addData, openVisit, pickPhoto, press, startDay, titleAction, unlock } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone } = setupApp();

const PATIENT = 'Peeters Godelieve';
const COMPUTER = { viewport: { width: 1280, height: 800 }, hasTouch: false };

test('with a keyboard, a nurse unlocks the app, ticks a care act and closes a list, and reaches nothing hidden', async () => {
  const { page, errors } = await openPhone('/', COMPUTER);
  await startDay(page);
  await page.getByRole('tab', { name: 'Menu' }).click();
  await press(page, 'App vergrendelen');
  await press(page, 'Welkom terug');
  await page.getByRole('button', { name: '1', exact: true }).waitFor();
  // Typing 129, then Backspace, then 34 leaves 1234. The app unlocks only if Backspace takes away
  // the 9 and nothing else.
  await page.keyboard.type('129');
  await page.keyboard.press('Backspace');
  await page.keyboard.type('34');
  await page.getByRole('tab', { name: 'Werklijst' }).click();
  await openVisit(page, PATIENT);

  const act = page.getByRole('checkbox', { name: 'Uitgevoerd: Toilet', exact: true });
  await act.focus();
  await page.keyboard.press('Space');
  // Polled, as the attribute may change a moment after the key press.
  await expect.poll(() => act.getAttribute('aria-checked')).toBe('true');

  await addData(page, 'interventions');
  const list = page.getByRole('searchbox');
  await list.waitFor();
  // All that a page gets of a key that closed a list of the browser's own.
  await page.evaluate(() => document.body.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true })));
  // That keyup had no keydown before it, so the list must stay. The real key press below sends
  // both, and has to close it.
  expect(await list.isVisible()).toBe(true);
  await page.keyboard.press('Escape');
  await list.waitFor({ state: 'detached' });

  await page.getByRole('tab', { name: 'Patiënt' }).click();
  // Collects the distinct answers of 25 presses of Tab. It ends as just true if the focus stayed
  // out of hidden parts, while a single stop inside one would add false.
  const reached = new Set<boolean>();
  for (let count = 0; count < 25; count++) {
    await page.keyboard.press('Tab');
    // closest starts at the element itself, so a focused element that is hidden counts as well as
    // one within a hidden parent.
    reached.add(await page.evaluate(() => document.activeElement!.closest('[aria-hidden=true]') === null));
  }
  expect([...reached]).toEqual([true]);
  expect(errors).toEqual([]);
});

test('a page that is loaded anew has kept what stood in an open form, with its files, which can be opened', async () => {
  const { page, context, errors } = await openPhone('/', COMPUTER);
  await startDay(page);
  await openVisit(page, PATIENT);
  await addData(page, 'documents');
  await page.getByTestId('uploadFile.uploadButton').click();
  await pickPhoto(page);
  await page.getByText('ankle1.jpeg').waitFor();
  await page.getByTestId('uploadFile.uploadButton').click();
  // Waiting starts before the click, as the event could otherwise have passed by the time anyone
  // listens.
  const choosing = page.waitForEvent('filechooser');
  await page.getByTestId('mediaPickerFileOption').click();
  await (
    await choosing
  ).setFiles({ name: 'Verslag.doc', mimeType: 'application/msword', buffer: Buffer.from('tekst') });
  await page.getByText('Verslag.doc').waitFor();
  await page.getByRole('textbox').last().fill('Goed genezen');
  // A reload wipes the memory of the page, so the files and the text found afterwards must have
  // been kept outside it.
  await page.reload();
  await unlock(page);
  await page.getByText(PATIENT).first().click();
  // The last button continues. The first one, which discards all, must not have the focus.
  await page.getByRole('alertdialog').getByRole('button').last().and(page.locator(':focus')).waitFor();
  // Enter presses whichever button has the focus, which is why the line above waits for the focus
  // and not just for the dialog.
  await page.keyboard.press('Enter');
  await page.getByText('ankle1.jpeg').waitFor();
  expect(await page.getByRole('textbox').last().inputValue()).toBe('Goed genezen');
  await titleAction(page).click();
  const opening = context.waitForEvent('page');
  await page.getByText('ankle1.jpeg').click();
  // The photo is shown as an image in a tab of its own, unlike the Word file, which becomes a
  // download under its own name.
  await (await opening).locator('img').waitFor();
  // A browser can't show it.
  const downloading = page.waitForEvent('download');
  await page.getByText('Verslag.doc').click();
  expect((await downloading).suggestedFilename()).toBe('Verslag.doc');
  expect(errors).toEqual([]);
});

test("a patient's new photo is shown, and stays with what is typed, however often the page is loaded anew", async () => {
  const { page, errors } = await openPhone('/', COMPUTER);
  const photo = page.getByTestId('mediaPicker_avatarphotoAvatar').locator('img');
  // Walks from the list of patients to the form. It is needed again after each reload, which
  // leaves the form.
  const openForm = async () => {
    await page.getByText(PATIENT).first().click();
    await page.getByRole('tab', { name: 'Patiënt' }).click();
    await page.getByTestId('patientDetailInfoCard.edit').click();
  };
  await startDay(page);
  await openForm();
  await page.getByTestId('mediaPicker').click();
  await pickPhoto(page);
  // The first round keeps a photo that was just picked. The second starts from a form that was
  // itself restored, so what came back must be shown, and the form must keep a changed street as
  // well.
  for (const street of ['Kerkstraat', 'Nieuwstraat']) {
    // naturalWidth is 0 until the picture has been decoded, so this waits for the image and not
    // just for its element.
    await expect.poll(() => photo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
    await page.getByTestId('streetInput').fill(street);
    await page.reload();
    await unlock(page);
    await openForm();
    expect(await page.getByTestId('streetInput').inputValue()).toBe(street);
  }
  expect(errors).toEqual([]);
});

test("the browser's own button goes back step by step, and a list beside the screen holds the identity cards", async () => {
  const { page, errors } = await openPhone('/', COMPUTER);
  await startDay(page);
  await openVisit(page, PATIENT);
  await addData(page, 'notes');
  const note = page.getByRole('textbox');
  await note.waitFor();
  // The first step back closes the note and the next one leaves the visit, after which the button
  // of the card reader can be pressed.
  await page.goBack();
  await note.waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByRole('button', { name: /^Kaartlezer verbonden/ }).click();
  await page.getByText('Geen eID-kaart gevonden').waitFor();
  // The dialog must have taken the focus before the list gets it. If the list came first, the
  // dialog could still take the focus afterwards, and the check below would prove nothing.
  await page.waitForFunction(() => document.activeElement?.closest('[aria-modal]'));
  const card = page.getByRole('combobox', { name: 'eID' });
  await card.focus();
  // The dialog would take it back.
  expect(await card.evaluate(list => list === document.activeElement)).toBe(true);
  await page.goBack();
  await page.locator('[aria-modal]').waitFor({ state: 'detached' });
  await openVisit(page, 'Goossens Maria');
  await card.selectOption({ label: 'Goossens Maria' });
  await page.getByText('Chip ingelezen').waitFor();
  // Takes the card out by code and not through the list, so the list has to follow the reader.
  await page.evaluate(() => window.cardReader.remove());
  await expect.poll(() => card.inputValue()).toBe('');
  expect(errors).toEqual([]);
});

test('a second tab waits until the first is closed, and a new back end finds a new app', async () => {
  const { page, context, errors } = await openPhone('/', COMPUTER);
  await startDay(page);
  // A page of the same context shares its storage with the first, as two tabs of one browser do.
  const second = await context.newPage();
  await second.goto(server.url);
  await second.getByText('Visitra is open in een ander tabblad').waitFor();
  await page.close();
  // Nothing is pressed or reloaded in the second tab: closing the first must be enough to let it
  // go on.
  await second.getByRole('button', { name: 'Welkom terug' }).waitFor();
  await server.control('POST', 'reset');
  await second.reload();
  // Starting a day from the beginning works only if the reload dropped what the tab knew from
  // before the reset.
  await startDay(second);
  expect(errors).toEqual([]);
});

test('a mouse is told what an icon does, an address opens a map, and the check mark is above its list', async () => {
  const { page, errors } = await openPhone('/', COMPUTER);
  await startDay(page);
  await openVisit(page, PATIENT);
  const address = page.getByRole('button', { name: 'Locatie', exact: true });
  await address.hover();
  expect(await address.getAttribute('title')).toBe('Locatie');

  const opened: string[] = [];
  await page.exposeFunction('noteLink', (link: string) => opened.push(link));
  // Replaces window.open, so that the click reports its address to the test and no outside page is
  // loaded. This has to be in place before the click.
  await page.evaluate('window.open = link => void window.noteLink(link)');
  await address.click();
  await expect.poll(() => opened).toEqual([expect.stringMatching(/^https:.+=Lennik\+/)]);

  await addData(page, 'interventions');
  const list = (await page.getByRole('searchbox').boundingBox())!;
  // On a window 1280 wide, the button must begin left of the right edge of the search box. With a
  // box at 300 that is 400 wide, it would have to begin before 700.
  expect((await titleAction(page).boundingBox())!.x).toBeLessThan(list.x + list.width);
  expect(errors).toEqual([]);
});
