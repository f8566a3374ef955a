import { expect, test } from 'vitest';

import { aNurse } from '#/foundation/records/fixtures';
import { defaultObservationFromSetEntry, type Observation } from '#/foundation/records/Observation';
import { applyEdits, putIntoVisit } from './observationFormEntries';
import { readDecimal } from './readDecimal';

const measure = (code: string, value: number, resourceId = ''): Observation => ({
  ...defaultObservationFromSetEntry({
    templateEntry: { code, description: code, order: 1 },
    patientResourceId: 'patient',
    author: aNurse,
    language: 'nl',
  }),
  resourceId,
  value: { valueQuantity: { value } },
});

test.each([
  ['a changed saved value replaces only itself', [measure('1', 72, 'b')], [70, 72, 60, 20]],
  ['a new value takes the place of the unsaved one', [measure('1', 73)], [70, 71, 73, 20]],
  ['both of a visit can change', [measure('1', 74, 'a'), measure('1', 75, 'b')], [74, 75, 60, 20]],
  ['what the form does not ask for stays', [], [70, 71, 60, 20]],
])('%s', (_, entered, expected) => {
  const held = [measure('1', 70, 'a'), measure('1', 71, 'b'), measure('1', 60), measure('11606', 20, 'norton')];
  expect(putIntoVisit(held, entered).map(({ value }) => value?.valueQuantity?.value)).toEqual(expected);
});

test.each([
  ['follows a weight that was corrected elsewhere', [180, 81, 30], 25],
  ['stands without a height', [undefined, 81, 30], 30],
])('a saved BMI %s', (_, [height, weight, saved], expected) => {
  const entries = Object.entries({ 3: height, 1: weight, 7: saved }).map(([code, value]) => ({
    observationSetTemplateEntry: { code, description: code, order: 1, calculated: code === '7' },
    observation: measure(code, value!),
  }));
  const bodyMassIndex = applyEdits(entries, {}).find(entry => entry.observationSetTemplateEntry.code === '7');
  expect(bodyMassIndex?.observation.value?.valueQuantity?.value).toBe(expected);
});

test.each([
  ['a new value gets the new day', '', '2026-03-11T08:30'],
  ['a saved one keeps its own', 'a', '2026-03-10T08:30'],
])('when the visit was moved since she began to enter it, %s', (_, resourceId, expected) => {
  const observation = { ...measure('1', 60), startDate: '2026-03-11T08:30' };
  const entries = [{ observationSetTemplateEntry: { code: '1', description: '1', order: 1 }, observation }];
  const edits = { 1: { ...measure('1', 61, resourceId), startDate: '2026-03-10T08:30' } };
  expect(applyEdits(entries, edits)).toMatchObject([{ observation: { ...edits[1], startDate: expected } }]);
});

test.each([
  ['37,9', 37.9],
  [' 12.50 ', 12.5],
  ['0', 0],
  ['80 kg', 80],
  ['kg', undefined],
  ['', undefined],
])('"%s" is read as %s', (text, expected) => {
  expect(readDecimal(text)).toBe(expected);
});
