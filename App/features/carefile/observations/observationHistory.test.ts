import { expect, test } from 'vitest';

import { aNurse } from '#/foundation/records/fixtures';
import { defaultObservationFromSetEntry, type Observation } from '#/foundation/records/Observation';
import { getHistoryRows, getObservationGraph } from './observationHistory';

type Measurement = [day: number, value: number, visitResourceId?: string];

const measure = (code: string, [day, value, visitResourceId]: Measurement): Observation => ({
  ...defaultObservationFromSetEntry({
    templateEntry: { code, description: code, order: 1 },
    patientResourceId: 'patient',
    author: aNurse,
    language: 'nl',
  }),
  startDate: `2026-03-${String(day).padStart(2, '0')}T09:00:00`,
  value: { valueQuantity: { value } },
  visitResourceId,
});
const ofWeight = (...measurements: Measurement[]) => measurements.map(measurement => measure('1', measurement));
const ofPressure = (...measurements: [number, number, number, string?][]) =>
  measurements.flatMap(([day, systolic, diastolic, visit]) => [
    measure('4', [day, diastolic, visit]),
    measure('5', [day, systolic, visit]),
  ]);
const inTheEvening = (observations: Observation[]) =>
  observations.map(observation => ({ ...observation, startDate: observation.startDate?.replace('T09', 'T18') }));

const read = (history: Observation[]) => {
  const graph = getObservationGraph(history, []);
  return (
    graph && {
      days: graph.labels.map(label => Number(label.slice(0, 2))),
      range: graph.range,
      values: graph.lines.map(({ values }) => values),
    }
  );
};
const visits: [number, number, number, string][] = [
  [3, 130, 85, 'a'],
  [2, 120, 80, 'b'],
  [1, 140, 90, 'c'],
];
const pressure = {
  days: [1, 2, 3],
  range: [80, 140],
  values: [
    [90, 80, 85],
    [140, 120, 130],
  ],
};

test.each([
  ['a pair for each visit', ofPressure(...visits), pressure],
  [
    'pairs without a visit',
    ofPressure(...visits.map(([day, ...pair]) => [day, pair[0], pair[1]] as [number, number, number])),
    pressure,
  ],
  ['not half a pair', [measure('5', [4, 139, 'd']), ...ofPressure(...visits)], pressure],
  ['decimals', ofWeight([2, 72.4, 'a'], [1, 71.8, 'b']), { days: [1, 2], range: [70, 80], values: [[71.8, 72.4]] }],
  [
    'both days of a moved visit',
    ofWeight([2, 64, 'a'], [1, 61, 'a']),
    { days: [1, 2], range: [60, 70], values: [[61, 64]] },
  ],
  [
    'both pairs of merged visits',
    [...inTheEvening(ofPressure([2, 130, 85, 'a'])), ...ofPressure([2, 120, 80, 'a'], [1, 140, 90, 'c'])],
    { ...pressure, days: [1, 2, 2] },
  ],
  ['equal values', ofWeight([2, 70], [1, 70]), { days: [1, 2], range: [0, 70], values: [[70, 70]] }],
  ['a zero', ofWeight([2, 0], [1, 4]), { days: [1, 2], range: [0, 10], values: [[4, 0]] }],
  ['only a zero', ofWeight([2, 0]), { days: [2], range: [0, 10], values: [[0]] }],
  [
    'the newest five',
    ofWeight(...[8, 7, 6, 5, 4, 3].map((day): Measurement => [day, day])),
    { days: [4, 5, 6, 7, 8], range: [0, 10], values: [[4, 5, 6, 7, 8]] },
  ],
  ['not two of one moment', ofWeight([2, 70, 'a'], [2, 71, 'a']), { days: [], range: [70, 80], values: [] }],
  ['no number', [{ ...measure('1', [1, 0]), value: { valueString: 'Goed' } }], undefined],
])('the graph shows %s', (_, history, expected) => {
  expect(read(history)).toEqual(expected);
});

test('the list has a row for what one nurse measured in a visit, and for each value without one', () => {
  const valuesOf = (history: Observation[]) =>
    getHistoryRows(history).map(row => [row].flat().map(({ value }) => value?.valueQuantity?.value));
  expect(valuesOf(ofWeight([4, 70, 'a'], [4, 71, 'a'], [3, 72], [2, 73]))).toEqual([[70, 71], [72], [73]]);
  const [his, hers] = ofWeight([4, 61, 'a'], [4, 64, 'a']);
  expect(valuesOf([{ ...his!, author: { ...aNurse, resourceId: 'colleague' } }, hers!])).toEqual([[61], [64]]);
  const ofThreeVisits = [...inTheEvening(ofWeight([4, 62, 'a'])), ...ofWeight([4, 63, 'b'], [4, 64, 'a'])];
  expect(valuesOf(ofThreeVisits)).toEqual([[62], [63], [64]]);
  expect(valuesOf(ofPressure([3, 130, 85, 'a'], [2, 120, 80], [1, 140, 90]))).toEqual([
    [130, 85],
    [120, 80],
    [140, 90],
  ]);
});
