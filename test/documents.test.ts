/*
 * Checks the documents of a patient: opening files, loading the list page by page, publishing,
 * deleting and uploading. The tests start at a visit and go to the screens by name. They bend the
 * traffic at two places: faults on the server for answers that are dropped, held or refused, and
 * routes in the browser for answers that are made up. What counts in the end is read from the
 * screen, from the requests that the server has noted, or from the stored files themselves.
 */
import type { BrowserContext, Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Document } from '#/foundation/records/Document.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { TestClient } from '../server/TestClient.ts';
import { addPhotoOfWound } from './support/addPhotoOfWound.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { addData, goBack, isInView, press, titleAction, waitForMessage } from './support/nurse.ts';
import { openScreen } from './support/openScreen.ts';
import { setupApp } from './support/setupApp.ts';

/**
 * One page of the list as the server sends it. hasMore tells the app whether there is a next page
 * to ask for.
 */
interface PagedDocuments {
  page: { content: Document[]; hasMore: boolean };
}

const { server, startAtVisit } = setupApp();

const getPatientId = () => namedPatients(new Clock()).GOOSSENS.resourceId;
const firstCard = (page: Page) => page.getByTestId('documentOverview.item_0');

const openDocuments = (page: Page) => openScreen(page, 'documentationOverview', { patientResourceId: getPatientId() });

/** Scrolls in steps, as the list renders only what is near the screen. */
const scrollTo = (page: Page, element: Locator) =>
  expect
    .poll(async () => {
      // Moves 600 pixels with each poll, which gives the list time to draw the next cards or load
      // the next page in between.
      await page.getByTestId('documentOverview.flashList').evaluate(list => list.scrollBy(0, 600));
      // True as soon as the element is drawn, even if it still lies just outside the screen.
      return element.isVisible();
    })
    .toBe(true);

/** The preview of a file, once that has been read or can't be. */
const findPreview = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).and(page.locator('[aria-busy=false]')).first();

/** Opens a file in a new tab, and returns its content type. */
async function openFile(page: Page, context: BrowserContext, name: string) {
  // Deliberately not awaited here: the promise settles when the app calls window.open, and that
  // takes the click below. Awaiting it at once would wait forever.
  const address = page.evaluate(
    () =>
      new Promise<string>(resolve => {
        const open = window.open.bind(window);
        window.open = url => {
          resolve(String(url));
          // Passes the call on, so that the tab still opens and the caller gets its window.
          return open(url);
        };
      }),
  );
  const tab = context.waitForEvent('page');
  await findPreview(page, name).click();
  await tab;
  // Fetched inside the page, as a blob address can be read only from the origin that made it.
  return page.evaluate(async url => (await (await fetch(url)).blob()).type, await address);
}

test('a PDF and a photo open in the viewer', async () => {
  const { page, context, errors } = await startAtVisit('Goossens');
  await openDocuments(page);
  expect(await openFile(page, context, 'Voorschrift insuline.pdf')).toBe('application/pdf');
  await page.getByTestId('documentOverview.flashList').evaluate(list => list.scrollTo(0, 700));
  expect(await openFile(page, context, 'voorschrift.jpeg')).toBe('image/jpeg');
  expect(errors).toEqual([]);
});

test('a file that does not arrive, or that needs a connection, opens nothing and the nurse is told', async () => {
  const { page, context, errors } = await startAtVisit('Goossens');
  // High enough to cover the preview, the click and any further attempts.
  await server.disturb({ path: '/download/', drop: true, times: 100 });
  await openDocuments(page);
  // The preview counts as found once it is no longer busy, so the click comes after its own
  // reading has failed.
  const preview = findPreview(page, 'Voorschrift insuline.pdf');
  await preview.click();
  await waitForMessage(page, 'Probleem bij het downloaden');
  await goOffline(page);
  await preview.click();
  await waitForMessage(page, 'Deze functie werkt niet offline');

  // One that comes late doesn't open elsewhere either.
  await restoreConnection(page);
  await server.endFaults();
  await server.disturb({ path: '/download/', hold: true });
  // The order matters: the request is on its way and held, the nurse leaves the screen, and only
  // then does the answer come.
  const asking = page.waitForRequest(/\/download\//);
  await preview.click();
  const request = await asking;
  await goBack(page);
  await server.endFaults();
  // Waits until the whole file has arrived, as before that nothing could have opened anyway.
  await (await request.response())!.finished();
  // That no tab opens can't be waited for, so the app gets half a second to do it wrongly.
  await page.waitForTimeout(500);
  expect(context.pages()).toHaveLength(1);
  expect(errors).toEqual([]);
});

test('documents that could not be loaded are not "none": they come once the server answers', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  // The path is a pattern. With the escaped question mark it matches the request for the list, and
  // not the download of a file.
  await server.disturb({ path: '/document\\?', status: 500 });
  await openDocuments(page);
  await page.getByText('Ophalen van documenten is mislukt. Probeer het later opnieuw.').last().waitFor();
  await press(page, 'Vernieuwen');
  await firstCard(page).waitFor();
  await goBack(page);

  await goOffline(page);
  // Opened without a connection this time. After it returns nobody presses Vernieuwen, so the list
  // has to load by itself.
  await openDocuments(page);
  await waitForMessage(page, 'Deze functie werkt niet offline');
  expect(await page.getByText('Geen documenten gevonden').count()).toBe(0);
  await restoreConnection(page);
  await firstCard(page).waitFor();
  expect(errors).toEqual([]);
});

test('a letter that has just arrived is seen after a refresh', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  await openDocuments(page);
  await firstCard(page).waitFor();
  await page.route(/\/document\?/, async route => {
    const { page: first } = (await (await route.fetch()).json()) as PagedDocuments;
    // A copy of the first document with its own id and file name, so the app sees it as another
    // document. It goes on top of the real answer, which stays as it was.
    const letter = { ...first.content[0]!, resourceId: 'letter', attachment: [{ fileId: '1', fileName: 'brief.pdf' }] };
    await route.fulfill({ json: { page: { ...first, content: [letter, ...first.content] } } });
  });
  await press(page, 'Vernieuwen');
  const letter = page.getByRole('button', { name: 'brief.pdf' });
  await letter.waitFor();
  // Lets the list settle. A list that holds its scroll position when something is added above
  // would leave the letter out of view.
  await page.waitForTimeout(500);
  expect(await isInView(letter)).toBe(true);
  expect(errors).toEqual([]);
});

test('of 2,000 documents only the pages seen are loaded, and no more cards are drawn than for 20', async () => {
  const SIZE = 20;
  const { page, errors } = await startAtVisit('Goossens');
  const asked: number[] = [];
  // Makes up one page from a real document. Page 3 begins at (3 - 1) * 20 + 0 + 1 = 41, and page 5
  // ends at 100.
  const listed = async (number: number) => {
    const client = await TestClient.signIn(server.url);
    const { page: stored } = await client.read<PagedDocuments>(`/api/patient/${getPatientId()}/document`);
    const [document] = stored.content;
    return Array.from({ length: SIZE }, (_, index) => {
      const resourceId = `${(number - 1) * SIZE + index + 1}`;
      return { ...document!, resourceId, attachment: [{ fileId: '1', fileName: `brief ${resourceId}.pdf` }] };
    });
  };
  await page.route(/\/document\?/, async route => {
    const number = Number(new URL(route.request().url()).searchParams.get('page'));
    asked.push(number);
    // The third page fails once.
    if (number === 3 && asked.filter(each => each === 3).length === 1) {
      // The request was added to asked above, so the count is 1 at the first try and 2 when the
      // nurse tries again.
      return route.fulfill({ status: 500 });
    }
    // Pages 1 to 99 say that there is more. With 20 on each of the 100 pages, that makes 2,000
    // documents.
    return route.fulfill({ json: { page: { content: await listed(number), hasMore: number < 100 } } });
  });
  // The made-up documents all point to the same file id, so their previews get a small answer from
  // here.
  await page.route(/\/download\//, route => route.fulfill({ contentType: 'application/pdf', body: '%PDF' }));
  await openDocuments(page);

  const list = page.getByTestId('documentOverview.flashList');
  const cards = page.getByTestId(/^documentOverview\.item_\d+$/);
  const retry = list.getByRole('button', { name: 'Vernieuwen' });
  await firstCard(page).waitFor();
  await page.waitForTimeout(500);
  // Half a second after the first card, no second page may have been asked for without scrolling.
  expect(asked).toEqual([1]);
  // The measure for later: how many cards are drawn while 20 documents are loaded.
  const drawn = await cards.count();

  // The button appears in the list when page 3 has failed. Until it is pressed, page 3 must not be
  // asked for again.
  await scrollTo(page, retry);
  expect(asked).toEqual([1, 2, 3]);
  await retry.click();
  await scrollTo(page, page.getByText('brief 100.pdf'));
  // Page 3 stands here twice, for the failure and the retry. The slice leaves out a page that may
  // be loaded ahead, for which the limit of 7 below leaves room.
  expect(asked.slice(0, 6)).toEqual([1, 2, 3, 3, 4, 5]);
  expect(asked.length).toBeLessThanOrEqual(7);
  // At least 100 documents are loaded by now, but only 3 more cards than at the start may exist,
  // so cards that are out of sight have to be dropped or used again.
  expect(await cards.count()).toBeLessThanOrEqual(drawn + 3);
  expect(errors).toEqual([]);
});

test('a document is published, or deleted, once the nurse has confirmed it', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  await openDocuments(page);
  const cards = page.getByTestId(/^documentOverview\.item_\d+$/);
  const deleted = page.getByRole('button', { name: 'Voorschrift insuline.pdf' });
  // Clicks at a fixed spot near the top left corner of the card, instead of in its middle as a
  // click does by default.
  await cards.filter({ has: deleted }).click({ position: { x: 100, y: 60 } });
  await press(page, 'Verwijderen');
  await press(page, 'Verwijder document');
  await deleted.waitFor({ state: 'detached' });

  const consultation = page.getByRole('button', { name: 'Verpleegkundig consult.pdf' });
  await scrollTo(page, consultation);
  // Publishing goes through the menu on the card, while the deletion above went through a click on
  // the card itself.
  await cards.filter({ has: consultation }).getByRole('button', { name: 'Acties' }).click();
  await press(page, 'Publiceren op hub');
  await press(page, 'Publiceer document');
  await waitForMessage(page, 'Document met succes naar de hub gepubliceerd');
  // Leaves out the first letter, so that paths with Document and with document both match.
  const requests = (await server.readRequests()).filter(({ method, path }) => method !== 'GET' && /ocument/.test(path));
  // One request for each confirmed action, in this order. A request sent twice would make the list
  // longer.
  expect(requests.map(({ method }) => method)).toEqual(['DELETE', 'POST']);
  expect(errors).toEqual([]);
});

test('a photo that is deleted here leaves the open visit, and what she has entered there stays', async () => {
  // The photo is put on the server before the app starts, so the visit has it from its first load.
  await addPhotoOfWound(server);
  const { page, errors } = await startAtVisit('Lemaire');
  const added = (row: string) => page.getByTestId(`visitDetailTab.addedToVisitSection.content_row_${row}`);
  await added('document_0').waitFor();
  await addData(page, 'notes');
  await page.getByRole('textbox').fill('Bel twee keer');
  await press(page, 'Bewaren');
  // The visit stays open underneath, with the note that was just entered, and goBack returns to
  // it.
  await openScreen(page, 'documentationOverview', { patientResourceId: namedPatients(new Clock()).LEMAIRE.resourceId });
  await firstCard(page).getByRole('button', { name: 'Acties' }).click();
  await press(page, 'Verwijderen');
  await press(page, 'Verwijder document');
  await goBack(page);
  // The row of the photo must go without the visit being opened again, and the note next to it
  // must stay.
  await added('document_0').waitFor({ state: 'detached' });
  await added('note').getByText('Bel twee keer').waitFor();
  expect(errors).toEqual([]);
});

/**
 * The text tells files with the same name apart, both when they are picked and when they are read
 * back.
 */
const file = (name: string, text: string) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from(text) });

/**
 * Returns the picker while it is still open. The caller decides when to hand over the files, and
 * can check the screen before that.
 */
async function pressFileOption(page: Page) {
  const choosing = page.waitForEvent('filechooser');
  await page.getByTestId('mediaPickerFileOption').click();
  return choosing;
}

test('picked files arrive once each under their own names, also when the connection drops', async () => {
  const { page, errors } = await startAtVisit('Goossens');
  const patientResourceId = getPatientId();
  await openScreen(page, 'UploadFile', { patientResourceId });
  const lines = page.getByTestId(/^uploadFile\.attachmentItem_\d_fileLine$/);
  const upload = page.getByTestId('uploadFile.uploadButton');
  await upload.click();
  const picker = await pressFileOption(page);
  // The first file is there to be deleted. If its text turned up at the end, the wrong one of the
  // two would have been removed.
  await picker.setFiles([file('scan.pdf', 'wrong'), file('scan.pdf', 'one'), file('brief.pdf', 'two')]);
  await expect.poll(() => lines.count()).toBe(3);
  // Deletes only the first of two files with the same name, then adds one that is already in the list.
  await page.getByTestId('uploadFile.attachmentItem_0_fileLine_delete').click();
  await upload.click();
  const second = await pressFileOption(page);
  // The option is disabled while a picker is open.
  expect(await page.getByTestId('mediaPickerFileOption').isDisabled()).toBe(true);
  await second.setFiles([file('scan.pdf', 'three'), file('brief.pdf', 'two'), file('foto.pdf', 'four')]);
  // After the deletion scan.pdf (one) and brief.pdf (two) are left. The new scan.pdf has other
  // contents and is added, brief.pdf is the same in name and text and is skipped, and foto.pdf is
  // new, which makes four.
  await expect.poll(() => lines.allInnerTexts()).toEqual(['scan.pdf', 'brief.pdf', 'scan.pdf', 'foto.pdf']);

  await page.getByRole('textbox', { name: 'Notitie' }).fill('Van de huisarts');
  const save = titleAction(page);
  // First no request arrives; then a file arrives, but the answer is lost.
  await page.route(/\/document$/, route => route.abort('internetdisconnected'), { times: 2 });
  // skip lets one upload pass undisturbed. The next is carried out but its answer is dropped, so
  // the app can't know that the file is there, and sending it again must not store it twice.
  await server.disturb({ path: '/upload$', skip: 1, acts: true, drop: true });
  await save.click();
  await waitForMessage(page, /scan\.pdf/);
  await save.click();
  // The button goes away with the form, which closes once the save has succeeded.
  await upload.waitFor({ state: 'detached' });

  const client = await TestClient.signIn(server.url);
  const { page: stored } = await client.read<PagedDocuments>(`/api/patient/${patientResourceId}/document?page=1`);
  // Splits off the first match. Any other document with brief.pdf would mean that the repeated
  // save had made a second one.
  const [added, ...others] = stored.content.filter(({ attachment }) =>
    attachment.some(({ fileName }) => fileName === 'brief.pdf'),
  );
  expect(others).toEqual([]);
  // Reads each file back by its own id. Promise.all keeps the order of the attachments, so the
  // comparison below also checks that order.
  const texts = await Promise.all(
    added!.attachment.map(async ({ fileId, fileName }) => {
      const path = `/api/patient/${patientResourceId}/document/${added!.resourceId}/download/${fileId}?inline=true`;
      return [fileName, await client.read(path)];
    }),
  );
  expect(texts).toEqual([
    ['scan.pdf', 'one'],
    ['brief.pdf', 'two'],
    ['scan.pdf', 'three'],
    ['foto.pdf', 'four'],
  ]);
  await openDocuments(page);
  // The new document has to be on the first card, with the note that was typed before the
  // failures.
  await firstCard(page).getByText('Van de huisarts').waitFor();
  expect(errors).toEqual([]);
});
