/*
 * Drives forms, option lists, text editors, uploads and a calendar on the /gallery screen in a
 * browser page. The hook before each test opens a new page and fills the shared `page` and
 * `errors`; the helpers read `page` when they are called, so they work only after the hook has
 * run. Many tests open a screen with a button, act on it and read what it handed back from the
 * element gallery.result, which holds JSON or an empty text. Values that the app may update a
 * moment later are polled; the others are read once, after a wait for something that comes with
 * them.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Page } from 'playwright-core';
import { titleAction } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { openPhone } = setupApp();
let page: Page;
let errors: string[];

/**
 * Playwright refuses to click when a locator matches several elements, so the last one in the
 * document is taken. `exact` counts for a string only; a RegExp decides for itself.
 */
const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();
const leave = () =>
  page
    .getByTestId(/HeaderBackIcon$/)
    .last()
    .click();
/**
 * Waiting for the text is the assertion: the promise rejects when no alert with it becomes visible
 * in time.
 */
const message = (text: string | RegExp) => page.getByRole('alert').getByText(text).waitFor();
const answer = (name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click();
/**
 * Reads the text of this moment, without waiting for it to change. That is why callers poll it
 * after an action that hands something back.
 */
const result = () => page.getByTestId('gallery.result').innerText();

beforeEach(async () => {
  ({ page, errors } = await openPhone('/gallery'));
  await page.getByRole('heading', { name: 'Gallery' }).waitFor();
});

test('one letter typed in a form of 60 fields renders one field', async () => {
  const shown = () => page.getByTestId('gallery.renderedFields').innerText();
  // Every attempt presses the button again, so each poll below looks at a fresh report instead of
  // the one from the previous press.
  const readRenderedFields = async () => {
    await press('Rendered fields');
    return shown();
  };
  await press('Open form');
  await expect.poll(readRenderedFields).toContain('field59');
  // An empty report means that the form has come to rest. Without this wait, fields of the first
  // rendering could still turn up in the report about the typed letter.
  await expect.poll(readRenderedFields).toBe('');
  await page.getByTestId('field30').pressSequentially('a');
  // Pressed once, outside the poll: a further press would replace 'field30' by an empty report, as
  // happened above with 'field59'.
  await press('Rendered fields');
  await expect.poll(shown).toBe('field30');
});

test('reloading the record keeps what was typed, and the form is saved once with the new version', async () => {
  await press('Open form');
  await page.getByTestId('streetInput').fill('Dijk');
  await press('Reload');
  // The city of the newer record tells that the reload has arrived, so the two fields after it can
  // be read once.
  await expect.poll(() => page.getByTestId('cityInput').inputValue()).toBe('Gent');
  expect(await page.getByTestId('streetInput').inputValue()).toBe('Dijk');
  expect(await page.getByTestId('field0').inputValue(), 'a value that the newer record lacks').toBe('');

  // The required gender is still missing, so saving gives a warning first. Filling it in must
  // remove the warning without another press.
  await press('Bewaren');
  await page.getByText('Kijk aandachtig na').waitFor();
  await page.getByTestId('genderInput_picker').selectOption('Man');
  await page.getByText('Kijk aandachtig na').waitFor({ state: 'detached' });
  // Two quick clicks may save only once, which the count in 'Adres (1)' shows. The saved record
  // joins the typed street with the version and city of the reloaded one.
  await page.getByTestId('form.save').dblclick();
  await message(/"version":2,"street":"Dijk","city":"Gent"/);
  await page.getByText('Adres (1)').waitFor();
  expect(errors).toEqual([]);
});

test('both ways back ask before a changed form of a patient is dropped', async () => {
  await press('Open form of a patient');
  await page.getByTestId('cityInput').fill('Damme');
  // Escape and the back button in the header are each answered with 'Nee' first. The form must
  // survive both with its value, before 'Ok' really drops it.
  await page.keyboard.press('Escape');
  await answer('Nee');
  await leave();
  await answer('Nee');
  expect(await page.getByTestId('cityInput').inputValue()).toBe('Damme');
  await page.keyboard.press('Escape');
  await answer('Ok');
  await page.getByTestId('cityInput').waitFor({ state: 'detached' });
});

test('a select keeps its text when the nurse leaves a search, and takes the typed one when she confirms', async () => {
  const shown = page.getByTestId('countryInputoptionsInputValue');
  const openList = () => page.getByTestId('countryInput').click();
  const search = page.getByTestId('searchBar.inputField').last();
  await press('Open form');
  await openList();
  await search.fill('Frank');
  // The locator is looked up anew at each check, so this passes only when no element with the text
  // is left. The search has then narrowed the list before it is left.
  await page.getByText('België').last().waitFor({ state: 'detached' });
  await leave();
  await expect.poll(() => shown.innerText()).toBe('België');

  await openList();
  await page.getByTestId('optionItem.text2').waitFor();
  // Here the typed text itself is confirmed with the title action, without pressing an option.
  await search.fill('UK');
  await titleAction(page).click();
  await expect.poll(() => shown.innerText()).toBe('UK');
});

test('a list of options returns the pressed one of two equal texts, and one found by searching', async () => {
  await press('Options');
  await page.getByText('Gedeeltelijk').click();
  await page.getByTestId('searchBar.inputField').last().fill('injectie');
  // An option that doesn't match has gone, so the search has taken effect before the next press.
  await page.getByText('Volledig').waitFor({ state: 'detached' });
  await page.getByText('Insuline-injectie').click();
  await titleAction(page).click();
  // The first choice must survive the search that came after it. While the result is still empty,
  // JSON.parse throws, which the poll treats as one more failed attempt. Other properties of the
  // options are ignored, but there must be exactly two.
  await expect.poll(async () => JSON.parse(await result())).toMatchObject([{ id: 2 }, { id: 4 }]);
});

test('leaving a list that takes free text returns the text only when it was changed', async () => {
  await press('Codings');
  // Nothing was typed, so leaving hands back nothing and the result stays empty.
  await leave();
  expect(await result()).toBe('');
  await press('Codings');
  await page.getByTestId('searchBar.inputField').last().fill('Nek');
  await leave();
  await expect.poll(result).toBe('{"display":"Nek"}');
});

test('a text that could not be saved stays, one that was saved closes the screen', async () => {
  const editor = page.getByRole('textbox', { name: 'Notitie' });
  await press('Refused text');
  await editor.fill('Hond in de tuin');
  await press('Bewaren');
  await message('Er ging iets mis');
  expect(await editor.inputValue()).toBe('Hond in de tuin');
  // The refused text still counts as unsaved, so leaving asks for confirmation.
  await leave();
  await answer('Ok');

  await press('Text');
  await editor.fill('Hond 🐕 in de tuin');
  await press('Bewaren');
  await editor.waitFor({ state: 'detached' });
  // The emoji is dropped but the spaces on both sides of it stay, hence two in a row. The inner
  // quotes belong to the JSON.
  await expect.poll(result).toBe('"Hond  in de tuin"');
});

test('more text is written behind the former one', async () => {
  await press('Text');
  const editor = page.getByRole('textbox', { name: 'Notitie' });
  // keyboard.type sends its keys to whatever has the focus, so the editor must have it first. The
  // caret is not placed here: the editor itself has to put it behind the existing text.
  await editor.and(page.locator(':focus')).waitFor();
  await page.keyboard.type(' links');
  expect(await editor.inputValue()).toBe('Sleutel bij de buren links');
});

test('a digit is corrected where it stands in a number with dashes', async () => {
  const field = page.getByTestId('gallery.ssin');
  // Equal start and end place a caret without selecting anything. The keys are then sent one by
  // one, as the field may regroup its dashes after each.
  const edit = async (number: string, caret: number, keys: string[]) => {
    await field.fill(number);
    await field.evaluate((input: HTMLInputElement, place) => input.setSelectionRange(place, place), caret);
    for (const key of keys) {
      await page.keyboard.press(key);
    }
    return field.inputValue();
  };
  // Caret 4 stands behind '4302': Backspace removes the 2, and the 9 takes its place.
  expect(await edit('430211-001-57', 4, ['Backspace', '9'])).toBe('430911-001-57');
  // Caret 7 stands just behind the first dash. Two presses remove one digit, the 1 before the
  // dash, and the 5 fills the gap.
  expect(await edit('430211-001-57', 7, ['Backspace', 'Backspace', '5']), 'over a dash').toBe('430215-001-57');
  // Behind '43021', the 8 completes the group of six and pushes the old 1 over the dash. The 9
  // must then land behind the dash, before that 1: 430218-910.
  expect(await edit('430211-0', 5, ['8', '9']), 'up to a dash and on').toBe('430218-910');
  // The refused x may not move the caret: 8 and 9 still go in behind '43'.
  expect(await edit('430211-0', 2, ['x', '8', '9']), 'after a refused letter').toBe('438902-110');
});

test('a document is handed over with its note and files; a wound needs its act as well', async () => {
  const save = titleAction(page);
  await press('Upload');
  await page.getByRole('textbox', { name: 'Notitie' }).fill('Van de huisarts');
  await expect.poll(() => save.isDisabled()).toBe(true);
  await page.getByTestId('uploadFile.uploadButton').click();
  // Listening starts before the click, because an event that fires earlier would be missed. It is
  // awaited only after the click that causes it.
  const opening = page.waitForEvent('filechooser');
  await page.getByTestId('mediaPickerFileOption').click();
  await (await opening).setFiles({ name: 'brief.pdf', mimeType: 'application/pdf', buffer: Buffer.from('brief') });
  await page.getByText('brief.pdf').waitFor();

  await page.getByTestId('uploadFile.type_picker').selectOption('Wond');
  await expect.poll(() => save.isDisabled()).toBe(true);
  await page.getByTestId('uploadFile.intervention_picker').selectOption('Wondzorg - Brandwonde - Been');
  await expect.poll(() => save.isDisabled()).toBe(false);
  // Going back to another type must also drop the act chosen for the wound: toEqual below would
  // fail on such an extra property.
  await page.getByTestId('uploadFile.type_picker').selectOption('Ander');
  await page.getByRole('textbox', { name: 'Notitie' }).fill('Bloedwaarden');
  await save.click();
  await page.getByTestId('uploadFile.uploadButton').waitFor({ state: 'detached' });
  const handedOver = { type: 'NURSE_OTHER', title: 'Ander', note: 'Bloedwaarden', files: ['brief.pdf'] };
  await expect.poll(async () => JSON.parse(await result())).toEqual(handedOver);
});

test('a document that is too large is refused, also from a cloud folder that does not tell its size', async () => {
  // A property on File.prototype hides the `size` that files inherit from Blob, so the app reads
  // undefined for every file. It lasts until the page is loaded anew.
  await page.evaluate(() => Object.defineProperty(File.prototype, 'size', { value: undefined }));
  await press('Upload');
  await page.getByTestId('uploadFile.uploadButton').click();
  const opening = page.waitForEvent('filechooser');
  await page.getByTestId('mediaPickerFileOption').click();
  // One file is a single byte over 9,400,000, the other tiny. Both come in one choice, so refusing
  // the first must not cost the second.
  const files = [9_400_001, 5].map(size => ({
    name: `${size}.pdf`,
    mimeType: 'application/pdf',
    buffer: Buffer.alloc(size),
  }));
  await (await opening).setFiles(files);
  await message('Documenten mogen niet groter zijn dan 9,4 MB.');
  await page.getByText('5.pdf').waitFor();
  expect(await page.getByText('9400001.pdf').count()).toBe(0);
});

test('a search bar reports a text of three letters or more once the typing pauses, and then its removal', async () => {
  const bar = page.getByTestId('gallery.SearchBar').getByTestId('searchBar.inputField');
  const reports = page.getByTestId('gallery.searches');
  // It opens with two letters.
  await expect.poll(() => reports.innerText()).toBe('nothing');
  // With the clock stopped, all letters count as typed at once, however slow the machine is.
  await page.clock.install();
  // pauseAt only moves forward, and the page's clock runs on until then, so the target lies a
  // minute ahead.
  await page.clock.pauseAt(Date.now() + 60_000);
  await bar.clear();
  await bar.pressSequentially('Jans');
  await page.clock.resume();
  await expect.poll(() => reports.innerText()).toBe('nothing, Jans');
  // Two letters are too few to search for, so they are reported as 'nothing', just like an empty
  // bar.
  await bar.fill('Ja');
  await expect.poll(() => reports.innerText()).toBe('nothing, Jans, nothing');
});

test('the calendar hands back the chosen day', async () => {
  await press('Calendar');
  await press('februari 2024');
  await press('maart 2024');
  await press('vrijdag 1 maart 2024');
  // Months count from 0, so 2 is March. Both sides are compared as moments, which requires the
  // page and the test to be in the same time zone.
  await expect.poll(async () => new Date(JSON.parse(await result()) as string)).toEqual(new Date(2024, 2, 1));
});

test('a field shows the day or coding that was chosen for it, and pressing a label ticks its checkbox', async () => {
  const date = page.getByRole('button', { name: /^Einddatum/ });
  await date.click();
  await press('vandaag');
  // Asked in the page, so that its own clock and time zone decide what today is. The British
  // format gives day/month/year with two digits for day and month.
  const today = await page.evaluate(() => new Date().toLocaleDateString('en-GB'));
  await expect.poll(() => date.innerText()).toBe(today);

  const coding = page.getByTestId('gallery.codingoptionsInputValue');
  await coding.click();
  await page.getByText('Rechteronderbeen').last().click();
  await expect.poll(() => coding.innerText()).toBe('Rechteronderbeen');
  await page.getByTestId('gallery.CodingTypeField').getByRole('button', { name: 'Wissen' }).first().click();
  await expect.poll(() => coding.innerText()).toBe('Kies een plaats');

  const box = page.getByRole('checkbox', { name: 'Samen met een arts' });
  await page.getByText('Samen met een arts').click();
  // The box starts out ticked, so pressing its label unticks it and pressing the box ticks it
  // again.
  await expect.poll(() => box.getAttribute('aria-checked')).toBe('false');
  await box.click();
  await expect.poll(() => box.getAttribute('aria-checked')).toBe('true');
});
