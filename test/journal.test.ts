/*
 * Compares the journal of a patient with the pages of entries that the server returns for it. The
 * first test uses the seeded server: `readUntil` scrolls and collects the rows on screen, and
 * `findRows` builds the expected ones by following `nextStartDate` from page to page. The other
 * two answer the record requests themselves, handing out prepared pages one after the other, so
 * the order in `pages` has to match the order in which the app asks. Dates come from one shared
 * `clock`, which keeps entries, requests and expected texts on the same day.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { JournalEntry, JournalPage } from '#/foundation/records/JournalEntry.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { goBack, press, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, startAtCareFile } = setupApp();
/**
 * The start date with which a page says that nothing older follows. It is compared as text, so it
 * must match exactly.
 */
const THE_END = '-999999999-01-01';

const clock = new Clock();
const { resourceId: patientId } = namedPatients(clock).GOOSSENS;

const openJournal = (page: Page) => page.getByTestId('journal').click();
const list = (page: Page) => page.getByTestId('journal.flashList');
const end = (page: Page) => page.getByText('- Einde van het journaal -');
const cards = (page: Page) => page.getByTestId(/^journalEntryCard\.card_/);

/** The texts of all rendered cards. The end of the list is rendered before its last cards. */
const readCards = async (page: Page) => (await cards(page).allInnerTexts()).map(text => text.replaceAll(/\n+/g, '|'));

/**
 * Scroll positions can be fractions, hence the margin of 2. With a height of 3000 and 800 in view,
 * a position of 2199.5 counts as the bottom and 2190 does not.
 */
const isAtBottom = (page: Page) =>
  list(page).evaluate(({ scrollTop, clientHeight, scrollHeight }) => scrollTop + clientHeight > scrollHeight - 2);

/** Scrolls down until `isReached`. Returns the rows in the order in which they appeared. */
async function readUntil(page: Page, isReached: () => Promise<boolean>) {
  // Successive screens overlap. A Set drops the repeated rows and keeps the order of their first
  // appearance.
  const seen = new Set<string>();
  for (let isAtEnd = false; !isAtEnd;) {
    // Read first, so that the rows rendered together with it are still collected.
    isAtEnd = (await isReached()) && (await isAtBottom(page));
    // Reads ten screens per call. At least one row must be visible, since the last visible one
    // sets the distance to scroll; callers therefore wait for the first card.
    const rows = await list(page).evaluate(async element => {
      const found: string[] = [];
      for (let screens = 0; screens < 10; screens++) {
        const rendered = element.querySelectorAll<HTMLElement>(
          '[data-testid*="Card.card_"], [data-testid*="yearHeader_"]',
        );
        const { top, bottom } = element.getBoundingClientRect();
        // Rendered rows can lie outside the view, and their order in the document need not be that
        // on the screen, so they are filtered and sorted by place. The id is what follows the last
        // underscore: 'yearHeader_2024' becomes '2024', the same form that findRows returns for a
        // year.
        const visible = [...rendered]
          .map(row => ({ place: row.getBoundingClientRect(), id: row.dataset.testid!.replace(/.*_/, '') }))
          .filter(({ place }) => place.bottom > top && place.top < bottom)
          .sort((a, b) => a.place.top - b.place.top);
        found.push(...visible.map(({ id }) => id));
        // Keeps the last row visible, so that none is skipped when the list renders the next ones late.
        element.scrollBy(0, visible.at(-1)!.place.top - top);
        // Waits for a frame and then for a task after it, so that the list can react to the
        // scrolling before the next reading.
        await new Promise(resolve => {
          requestAnimationFrame(() => setTimeout(resolve));
        });
      }
      return found;
    });
    rows.forEach(row => seen.add(row));
  }
  return [...seen];
}

/** The server's entries as the journal should show them. */
async function findRows() {
  const client = await TestClient.signIn(server.url);
  const entries: JournalEntry[] = [];
  // Pages can't be fetched side by side: only the answer to one tells where the next begins.
  for (let startDate = clock.today(); startDate !== THE_END;) {
    const part = await client.read<JournalPage>(`/api/patient/${patientId}/record?startDate=${startDate}`);
    entries.push(...part.journalEntries);
    startDate = part.nextStartDate;
  }
  // groupBy keeps the order of the entries, so each year comes before its own ids: two entries of
  // 2025 and one of 2024 give '2025', id, id, '2024', id.
  return [...Map.groupBy(entries, ({ actionDate }) => actionDate.slice(0, 4))].flatMap(([year, group]) => [
    year,
    ...group.map(({ id }) => id),
  ]);
}

test('the journal is read back over two years, though the connection goes in between', async () => {
  const { page, errors } = await startAtCareFile('Goossens Maria');
  await openJournal(page);
  await cards(page).first().waitFor();
  await goOffline(page);
  const retry = list(page).getByRole('button', { name: 'Vernieuwen' });
  // Offline, the list can show only what it already has and then ends in a button to retry. That
  // button marks how far this first reading goes.
  const before = await readUntil(page, () => retry.isVisible());
  await restoreConnection(page);
  await retry.waitFor({ state: 'detached' });
  const after = await readUntil(page, () => end(page).isVisible());
  // The second reading goes on from where the first stopped and may repeat rows, so both are
  // joined without duplicates. The comparison covers the order as well.
  expect([...new Set([...before, ...after])]).toEqual(await findRows());
  expect(errors).toEqual([]);
});

/**
 * Turns '2025-03-09' into '09/03/2025'.
 */
const inBelgium = (date: string) => date.split('-').toReversed().join('/');

/**
 * The title doubles as the id, so two entries that should count as different need different
 * titles. Without another date, an entry lies 40 days back.
 */
const entry = (type: JournalEntry['type'], title: string, others: Partial<JournalEntry> = {}): JournalEntry => ({
  id: title,
  type,
  title,
  actionDate: `${clock.day(-40)}T08:30:00`,
  ...others,
});
const act = (title: string, status?: string, journalEntries?: JournalEntry[]) =>
  entry('PROCEDURE', title, { typeProperties: { status }, journalEntries });

/**
 * Also holds what must stay out of the cards: the act in progress, and the weight inside the
 * cancelled visit. An act without a status counts as carried out, like a completed one.
 */
const CONTACTS = [
  entry('ENCOUNTER', 'Bezoek', {
    journalEntries: [
      act('Toilet'),
      act('Wondzorg', 'completed', [entry('OBSERVATION', 'Geur: geen: niets')]),
      act('Inspuiting', 'not-done'),
      act('Oogdruppels', 'in-progress'),
      entry('DOCUMENT', 'Foto', {
        typeProperties: { attachmentEntryProperties: [{ fileId: '1', fileName: 'foto.pdf' }] },
      }),
    ],
  }),
  entry('ENCOUNTER', 'Afgelast', {
    typeProperties: { status: 'cancelled', statusReasonCodeText: 'Bij haar dochter' },
    journalEntries: [entry('OBSERVATION', 'Gewicht: 60 kg')],
  }),
  entry('CONDITION', 'Valrisico', {
    typeProperties: { conditionType: 'NURSE' },
    actionDate: `${clock.day(-90)}T08:30:00`,
  }),
];

test('a journal that could not be loaded is not "none", and a page with nothing to show does not end it', async () => {
  // One answer per request, in order; undefined stands for a failure with status 500. The second
  // page holds only an entry that the journal doesn't show, so the app must go on to the third by
  // itself.
  const pages: (JournalPage | undefined)[] = [
    undefined,
    { journalEntries: [entry('QUESTIONNAIRE_RESPONSE', 'Gordon')], nextStartDate: clock.day(-30) },
    { journalEntries: CONTACTS, nextStartDate: THE_END },
    undefined,
    {
      journalEntries: [
        entry('ENCOUNTER', 'Nieuw', { actionDate: `${clock.today()}T08:30:00` }),
        ...CONTACTS.slice(0, 1),
      ],
      nextStartDate: clock.day(-60),
    },
    { journalEntries: [], nextStartDate: THE_END },
    { journalEntries: CONTACTS, nextStartDate: clock.day(-1200) },
  ];
  const asked: (string | null)[] = [];
  const { page, context, errors } = await startAtCareFile('Goossens Maria');
  await page.route(/\/record\?/, route => {
    // The date is noted first, so the length of the list minus one is the index of the current
    // request.
    asked.push(new URL(route.request().url()).searchParams.get('startDate'));
    const json = pages[asked.length - 1];
    return route.fulfill(json ? { json } : { status: 500 });
  });
  await page.route(/\/download\//, route => route.fulfill({ contentType: 'application/pdf', body: '%PDF' }));
  await openJournal(page);
  await press(page, 'Vernieuwen');
  await end(page).waitFor();

  const at = (offset: number) => `${inBelgium(clock.day(offset))} - 08:30|Uitgevoerde interventies`;
  const nothingDone = 'Er werden geen interventies uitgevoerd|Dossier';
  const visit = `${at(-40)}|Toilet|Wondzorg|Niet uitgevoerde interventies|Inspuiting|Dossier|Foto|Geur:  geen: niets`;
  const cancelled = `${at(-40)}|${nothingDone}|Reden van annulatie: Bij haar dochter`;
  const diagnosis = `${at(-90)}|${nothingDone}|Verpleegkundige diagnose: Valrisico`;
  await expect.poll(() => readCards(page)).toEqual([visit, cancelled, diagnosis]);
  // The document opens in a new page of the browser context. Listening starts before the click, so
  // that its opening isn't missed.
  const viewer = context.waitForEvent('page');
  await page.getByRole('link', { name: 'Foto' }).click();
  await (await viewer).close();

  // With the connection, the journal comes up to date. What couldn't be read again stays.
  await goOffline(page);
  await restoreConnection(page);
  await waitForMessage(page, 'Ophalen van journaal mislukt');
  await page.getByText('Misschien niet meer juist').waitFor();
  // The fourth answer failed, so all three cards must still be there.
  expect(await readCards(page)).toEqual([visit, cancelled, diagnosis]);
  await goOffline(page);
  await restoreConnection(page);
  // A new row takes the element of a removed one, so their order in the document says nothing.
  const renewed = new Set([`${at(0)}|${nothingDone}|Nieuw`, visit, diagnosis]);
  // The fifth page covers the time back to 60 days ago. The cancelled visit of 40 days ago is
  // missing from it and disappears, while the diagnosis of 90 days ago lies beyond it and stays.
  await expect.poll(async () => new Set(await readCards(page))).toEqual(renewed);
  await goBack(page);
  // Opening the journal again starts over from today. The sixth answer is empty and final, and
  // only then may the screen say that there is no data.
  await openJournal(page);
  await page.getByText('Geen gegevens beschikbaar').waitFor();
  await goBack(page);
  await openJournal(page);
  // The last page names a date 1200 days back as the next start. The journal ends there and
  // mentions that date instead of asking for more.
  await page.getByText(`Einde van het journaal tot ${inBelgium(clock.day(-1200))}`).waitFor();
  const today = clock.today();
  // Only the third request goes further back; the others start from today after a retry, a
  // reconnection or a new opening.
  expect(asked).toEqual([today, today, clock.day(-30), today, today, today, today]);
  expect(errors).toEqual([]);
});

test('the journal shows entries with missing fields too, and each entry once', async () => {
  const today = `${clock.today()}T08:30:00`;
  const bare = { journalEntries: null, typeProperties: null, executor: null, actionDate: today };
  // The first page has no list of entries, and the second contains a null and points to the same
  // day again. Each leaves a button that the test has to press. The third repeats one entry and
  // ends the journal with null.
  const pages = [
    { journalEntries: null },
    { journalEntries: [{ ...entry('ENCOUNTER', 'Ochtend'), ...bare }, null], nextStartDate: clock.today() },
    {
      journalEntries: [
        { ...entry('ENCOUNTER', 'Ochtend'), ...bare },
        { ...entry('ENCOUNTER', 'Avond'), ...bare, actionDate: null },
      ],
      nextStartDate: null,
    },
  ];
  let asked = 0;
  const { page, errors } = await startAtCareFile('Goossens');
  await page.route(/\/record\?/, route => route.fulfill({ json: pages[asked++] }));
  await openJournal(page);
  await press(page, 'Vernieuwen');
  await cards(page).getByText('Ochtend').waitFor();
  await list(page).getByRole('button', { name: 'Vernieuwen' }).click();
  await end(page).waitFor();
  // The repeated entry gives one card. The entry without a date comes last, with a bare slash
  // where its date would be.
  await expect
    .poll(() => readCards(page))
    .toEqual([expect.stringMatching(/ - 08:30\|.*\|Ochtend$/), expect.stringMatching(/^\/\|.*\|Avond$/)]);
  // A fourth request would mean that the app went on after the null start date.
  expect(asked).toBe(3);
  expect(errors).toEqual([]);
});
