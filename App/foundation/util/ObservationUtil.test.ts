/*
 * Checks how observations are created, matched, merged, compared and formatted, and how the BMI
 * follows weight and height. Most tests build their data with `observe`, which starts from a
 * template and overrides what the case is about, and read the result back as plain numbers with
 * `kilos`. The clock is fixed before each test, because new observations and the words for today
 * and yesterday depend on it. Saved and unsaved copies differ by their `resourceId`, which decides
 * how most of the matching works.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';

import { i18n, setAppLanguage } from '#/localisation/i18n';
import { defaultObservationFromSetEntry } from '#/foundation/records/Observation';
import type { Observation, ObservationValue } from '#/foundation/records/Observation';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import { removeEmptySpecificationValueStrings } from '#/foundation/records/ObservationSetFormEntry';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { Visit } from '#/foundation/records/Visit';
import { ObservationFormatter } from './ObservationFormatter';
import { ObservationUtil } from './ObservationUtil';

const nurse: PractitionerRole = {
  resourceId: 'role',
  version: 1,
  practitioner: { resourceId: 'nurse', version: 1, firstName: 'An', lastName: 'Maes' },
};
/**
 * The weight has order 2 and the pain score order 1, while `templates` lists the weight first. A
 * result in template order therefore shows that `order` was used and not the position in the list.
 */
const weight: ObservationSetEntry = { code: '1', description: 'Body weight', unit: 'kg', order: 2 };
const pain: ObservationSetEntry = {
  code: '9',
  description: 'Pain',
  possibleValues: [{ code: 'a', description: 'Mild' }],
  specificationType: 'TEXT',
  order: 1,
};
const templates = [weight, pain];

/**
 * Clears `localId`, so that two unsaved copies are matched by patient, visit, care act, code,
 * author and day, unless a test sets an id itself. `changes` comes last and can override
 * everything, including the value.
 */
const observe = (
  value: ObservationValue | number,
  changes: Partial<Observation> = {},
  template = weight,
): Observation => ({
  ...defaultObservationFromSetEntry({
    templateEntry: template,
    patientResourceId: 'patient',
    author: nurse,
    language: 'nl',
  }),
  localId: undefined,
  visitResourceId: 'visit',
  startDate: '2024-03-05T09:00:00',
  value: typeof value === 'number' ? { valueQuantity: { value, unit: 'kg' } } : value,
  ...changes,
});
/**
 * Observations without a quantity stay in the result as undefined, so the length still shows how
 * many there are.
 */
const kilos = (observations: Observation[]) => observations.map(({ value }) => value?.valueQuantity?.value);

// The expected texts, such as "No" and "Blood pressure", are English.
beforeAll(() => setAppLanguage('en'));
beforeEach(() => {
  // Months count from 0, so this is 5 March 2024, 14:05:07. Only `Date` is faked; real timers keep
  // running.
  vi.useFakeTimers({ now: new Date(2024, 2, 5, 14, 5, 7), toFake: ['Date'] });
});
afterEach(() => {
  vi.useRealTimers();
});

test('a new observation takes its shape from the template and its date from the visit', () => {
  // The visit is planned a day before the fixed clock, which makes it visible whether a date comes
  // from the visit or from the clock.
  const visit = { resourceId: 'visit', date: '2024-03-04', time: '08:30', executionDateTime: undefined } as Visit;
  const entry = { templateEntry: weight, patientResourceId: 'patient', author: nurse, language: 'nl' } as const;
  expect(defaultObservationFromSetEntry(entry)).toMatchObject({
    resourceId: '',
    version: 1,
    category: 'vital-signs',
    startDate: '2024-03-05T14:05:07',
    registrationDate: '2024-03-05T14:05:07',
    value: { valueQuantity: { unit: 'kg' } },
  });
  // The planned time of the visit becomes the start, but the registration keeps the time of the
  // clock, since the visit has no execution time yet.
  const evaluation = defaultObservationFromSetEntry({
    ...entry,
    templateEntry: pain,
    interventionResourceId: 'act',
    visit,
    category: 'procedure',
  });
  expect(evaluation).toMatchObject({
    visitResourceId: 'visit',
    interventionResourceId: 'act',
    category: 'procedure',
    code: [{ code: '9', system: 'mv-result-code', display: 'Pain', userSelected: true }],
    startDate: '2024-03-04T08:30',
    registrationDate: '2024-03-05T14:05:07',
    value: { valueCode: { system: 'mv-result-code' }, valueString: '' },
  });
  // Once the visit has an execution time, both dates take it.
  const executed = { ...visit, time: undefined, executionDateTime: '2024-03-04T17:20:00' };
  expect(defaultObservationFromSetEntry({ ...entry, visit: executed })).toMatchObject({
    startDate: '2024-03-04T17:20:00',
    registrationDate: '2024-03-04T17:20:00',
  });
  // The empty text that a new evaluation starts with is dropped, while the value's code system
  // stays.
  const [line] = removeEmptySpecificationValueStrings([{ observationSetTemplateEntry: pain, observation: evaluation }]);
  expect(line?.observation.value).toStrictEqual({ valueCode: { system: 'mv-result-code' } });
});

describe('observations that are not saved yet', () => {
  // These lists are built before the clock is fixed. That does no harm, because matching looks at
  // the given `startDate` and not at the registration date.
  const lists = [
    { patientId: 'patient', observations: [observe(70), observe(71, { visitResourceId: 'other visit' })] },
    { patientId: 'neighbour', observations: [observe(90, { patientResourceId: 'neighbour' })] },
  ];

  // The value 72 replaces 70 in its place and leaves 71, which belongs to another visit. A saved
  // value has a `resourceId` and the stored ones have none, so without a shared local id it is
  // added beside them.
  test.each([
    ['stay when a value of another code comes', observe(37, {}, { ...weight, code: '2' }), [70, 71, 37]],
    ['stay when a saved value comes', observe(60, { resourceId: 'saved' }), [70, 71, 60]],
    ['are replaced by a new value of the same visit and code', observe(72), [72, 71]],
  ])('%s', (_name, given, expected) => {
    const [own, neighbour] = ObservationUtil.updateObservations(lists, [given], 'patient');
    expect(kilos(own?.observations ?? [])).toEqual(expected);
    expect(neighbour).toEqual(lists[1]);
  });

  test('one is deleted without touching those of other visits and patients', () => {
    expect(ObservationUtil.deleteObservations(lists, [observe(70)]).map(list => kilos(list.observations))).toEqual([
      [71],
      [90],
    ]);
    // The neighbour's only observation is deleted, so the whole list of that patient disappears
    // instead of staying behind empty.
    expect(
      ObservationUtil.deleteObservations(lists, lists[1]?.observations ?? []).map(({ patientId }) => patientId),
    ).toEqual(['patient']);
  });

  test('the saved copy takes the place of the one with its local id', () => {
    const stored = [
      { patientId: 'patient', observations: [observe(70, { localId: 'local' }), observe(60, { resourceId: 'saved' })] },
    ];
    // The answer matches the first stored copy by `localId` and the second by `resourceId`. It
    // takes the place of the first, and the second is dropped, or the same record would be listed
    // twice. The other visit id doesn't prevent the match.
    const answer = observe(70, { localId: 'local', resourceId: 'saved', visitResourceId: 'merged visit' });
    expect(ObservationUtil.updateObservations(stored, [answer], 'patient')).toEqual([
      { patientId: 'patient', observations: [answer] },
    ]);
  });

  test('a later edit takes over the identity that the server gave to the first one', () => {
    const saved = [observe(70, { resourceId: 'saved', version: 3 })];
    // The first edit has the same visit, code, author and day as the saved value, so it gets its
    // id and version 3 but keeps the value 72. The second belongs to a care act and remains a new
    // observation.
    const edits = [observe(72), observe(73, { interventionResourceId: 'act' })];
    expect(ObservationUtil.adoptSavedIdentity(edits, saved)).toEqual([
      { ...edits[0], resourceId: 'saved', version: 3 },
      edits[1],
    ]);
  });
});

test("the server's latest value removes a stored one of a later day, but never an unsent one", () => {
  const latest = observe(70, { resourceId: 'latest', visitResourceId: 'old visit' });
  const tomorrow = '2024-03-06T09:00:00';
  const update = (...observations: Observation[]) =>
    kilos(
      ObservationUtil.updateMostRecentObservations([{ patientId: 'patient', observations }], [latest], 'patient')[0]
        ?.observations ?? [],
    );
  // The stored value is saved and a day newer than the server's latest, so the server must have
  // lost it. On the same day it stays, and so does an unsaved one of a later day, which the server
  // can't know.
  expect(update(observe(71, { resourceId: 'gone', startDate: tomorrow }))).toEqual([70]);
  expect(update(observe(71, { resourceId: 'same day' }))).toEqual([71, 70]);
  expect(update(observe(71, { startDate: tomorrow }))).toEqual([71, 70]);
});

test('the most recent observation of each code comes in the order of the templates', () => {
  // Start and registration dates of 70 and 71 are equal, so version 3 beats version 2. Version 9
  // loses, because its earlier start date is compared first. The observation with an unknown code
  // has no template and is left out.
  const entries = ObservationUtil.getMostRecentObservations(
    [
      observe(70, { resourceId: 'a', version: 2 }),
      observe(71, { resourceId: 'b', version: 3 }),
      observe(72, { resourceId: 'c', version: 9, startDate: '2024-03-04T09:00:00' }),
      observe({ valueString: 'yes' }, {}, pain),
      observe(1, {}, { ...weight, code: 'unknown' }),
    ],
    templates,
  );
  expect(entries.map(({ key, value }) => [key?.code, value.version])).toEqual([
    ['9', 1],
    ['1', 3],
  ]);
});

test.each([
  ['unsaved, same day', {}, 72],
  ['unsaved, of an earlier day', { startDate: '2024-03-01T09:00:00' }, 70],
  ['changed copy of the stored one', { resourceId: 'stored' }, 72],
  ['outdated copy of the stored one', { resourceId: 'stored', version: 0 }, 70],
  ['saved, same day', { resourceId: 'other' }, 70],
  ['saved, later day', { resourceId: 'other', startDate: '2024-03-06T09:00:00' }, 72],
])("the overview shows the visit's value or the stored one: %s", (_name, changes, expected) => {
  // The stored value is of 5 March and has version 1, so the copy with version 0 is outdated and
  // one with an equal version still wins.
  const stored = [{ key: weight, value: observe(70, { resourceId: 'stored' }) }];
  const fromVisit = [observe(72, changes), observe({ valueString: 'new' }, {}, pain)];
  const merged = ObservationUtil.mergeWithVisitObservations(stored, templates, fromVisit);
  expect(merged.map(({ value }) => ObservationFormatter.formatValue(value))).toEqual([String(expected), 'new']);
  // The stored entries have no pain score, so the visit's one is added at the end, with its key
  // looked up in the templates.
  expect(merged[1]?.key).toBe(pain);
});

test('the history shows a value that is also in the visit once, as in the visit, and the newest value first', () => {
  const history = [
    observe(70, { resourceId: 'a' }),
    observe(69, { resourceId: 'b', startDate: '2024-03-06T09:00:00' }),
  ];
  const merge = (visitObservations: Observation[]) =>
    kilos(ObservationUtil.mergeHistoryWithVisitObservations(weight, history, visitObservations));
  // The visit's 72 replaces 70, as both have the id "a". The value of 6 March then sorts before
  // it.
  expect(merge([observe(72, { resourceId: 'a' })])).toEqual([69, 72]);
  // Without visit values of this code the history comes back in its given order and isn't sorted.
  expect(merge([])).toEqual([70, 69]);
});

test('merging a visit keeps all that is not saved, and one stored value of each other code', () => {
  const stored = [
    observe(70, { resourceId: 'a', startDate: '2024-03-06T09:00:00' }),
    observe(80, {}, pain),
    observe(81, { resourceId: 'c' }, pain),
  ];
  // Both weights are kept although they have the same code. The stored weight is left out even
  // though it is of a later day, and of two pain scores that tie on dates and version the first,
  // 80, is taken.
  const unsaved = [observe(72, { resourceId: 'a' }), observe(73, { resourceId: 'b' })];
  const merge = ObservationUtil.mergeStoredAndCurrentVisitObservations;
  expect(kilos(merge(unsaved, stored))).toEqual([72, 73, 80]);
});

/**
 * `formatValue` shows the display and hides the text, so a comparison must look at `valueString`
 * separately to notice "left" becoming "right".
 */
const choice = (display: string, valueString?: string) => observe({ valueCode: { display }, valueString }, {}, pain);

test.each([
  ['the same answers', [observe(70)], [observe(70)], true],
  ['an empty question more', [observe(70)], [observe(70), choice('', '')], true],
  ['another value', [observe(70)], [observe(71)], false],
  ['an answer more', [], [observe(70)], false],
  ['an answer less', [observe(0)], [], false],
  ['another free text', [choice('Mild', 'left')], [choice('Mild', 'right')], false],
  ['the same about another care act', [observe(3, { interventionResourceId: 'act' })], [observe(3)], false],
])('forms are compared: %s', (_name, first, second, expected) => {
  // Both directions matter: an extra answer in either form makes them differ. A value of 0 counts
  // as an answer, because it is compared as the text "0".
  expect(ObservationUtil.areEqual(first, second)).toBe(expected);
});

test('a score of 0 belongs in the graph, a missing number does not', () => {
  expect(ObservationUtil.hasValueQuantityAndStartDate(observe(0))).toBe(true);
  expect(ObservationUtil.hasValueQuantityAndStartDate(observe({ valueQuantity: { unit: 'kg' } }))).toBe(false);
  expect(ObservationUtil.hasValueQuantityAndStartDate(observe(1, { startDate: undefined }))).toBe(false);
});

test.each([
  [200, 97, 24.3],
  [180, 81, 25],
  [160, 64, 25],
  [160, 60.8, 23.8],
  [160, 73.6, 28.8],
  [0, 70, undefined],
  [170, undefined, undefined],
])('the BMI of %s cm and %s kg is %s', (height, mass, expected) => {
  // For 160 cm and 60.8 kg the BMI is 23.75, exactly half a tenth, and must become 23.8. A height
  // of 0 gives undefined instead of a division by zero.
  expect(ObservationUtil.calculateBmi(height, mass)).toBe(expected);
});

test.each([
  ['follows the weight, with the height that it was calculated with', { 1: 64.4, 7: 24.5 }, { 1: 90 }, 34.3],
  ['is removed with the weight', { 1: 64.4, 7: 24.5 }, {}, undefined],
  ['is removed with the height', { 1: 70, 3: 170, 7: 24.2 }, { 1: 70 }, undefined],
  ['stays as it was measured while the weight does', { 1: 81, 7: 30 }, { 1: 81 }, 30],
  ['stays when the first weight comes', { 7: 30 }, { 1: 81 }, 30],
  ['is calculated once weight and height are there', { 7: 30 }, { 1: 81, 3: 180 }, 25],
])('the BMI of a visit %s', (_, before, after, expected) => {
  // The keys are codes: 1 is the weight, 3 the height and 7 the BMI.
  const list = (values: Record<string, number>) =>
    Object.entries(values).map(([code, value]) => observe(value, {}, { ...weight, code }));
  // In the first case the height follows from the old values: the root of 64.4 / 24.5 is about
  // 1.62 m, so 90 kg gives 34.3. With a height in the visit itself nothing is derived, and
  // removing that height removes the BMI.
  expect(ObservationUtil.recalculateBmi(list(after), list(before))).toBe(expected);
});

test('observations read as text', () => {
  expect(ObservationFormatter.format(observe(36.5))).toBe('36.5 kg');
  expect(ObservationFormatter.format(observe(0))).toBe('0 kg');
  expect(ObservationFormatter.format(observe({ valueBoolean: false }))).toBe('No');
  expect(ObservationFormatter.format(choice('Mild', 'left'))).toBe('Mild');
  // The clock stands at 5 March 14:05, so 09:00 that day is today and 23:59 the evening before is
  // yesterday, though less than 24 hours ago.
  expect(ObservationFormatter.formatDate(observe(1))).toBe(`05/03/2024 - 09:00 (${i18n.t('today')})`);
  expect(ObservationFormatter.formatDate([observe(1, { startDate: '2024-03-04T23:59:00' })])).toBe(
    `04/03/2024 - 23:59 (${i18n.t('yesterday')})`,
  );
  expect(ObservationFormatter.formatDate([])).toBe('');
  expect(ObservationFormatter.formatWithDate(observe(70))).toBe('05/03/2024: 70 kg');
  expect(ObservationFormatter.formatOwner(observe(70))).toBe('Maes An');
  const diastolic = observe(80, {}, { ...weight, code: '4' });
  const systolic = observe(120, {}, { ...weight, code: '5' });
  // The systolic value comes first whatever the given order, and the weight between them is
  // dropped.
  expect(kilos(ObservationUtil.orderBloodPressure([diastolic, observe(1), systolic]))).toEqual([120, 80]);
  // Neither blood pressure code is in `templates`, so the name comes from the code itself.
  expect(ObservationFormatter.formatCodeText(systolic, templates)).toBe('Blood pressure');
});
