import type { Clock } from '../Clock.ts';
import { OBSERVATIONS, VISITS } from '../kinds.ts';
import type { VisitRecord } from '../kinds.ts';
import { newObservation } from '../newObservation.ts';
import type { Store, Stored } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';

type Values = Record<string, number | string | boolean>;

const HEIGHT = 162;

/** Values that wander a little, the same at every start. */
function vitalSigns(index: number): Values {
  const weight = (640 + (index % 7) * 4) / 10;
  return {
    1: weight,
    3: HEIGHT,
    7: Math.round((weight * 100_000) / (HEIGHT * HEIGHT)) / 10,
    5: 128 + ((index * 7) % 23),
    4: 72 + ((index * 5) % 13),
    9: index % 10 === 0 ? 37.5 : 36.6,
    6: 68 + (index % 9),
    11: index % 4,
    10847: `Type ${(index % 7) + 1}`,
  };
}

const woundEvaluation = (index: number): Values => ({
  W1: Math.round((2 + index * 0.05) * 10) / 10,
  W2: Math.round((1.5 + index * 0.03) * 10) / 10,
  W3: 0.4,
  W4: index > 30 ? 'Veel' : 'Matig',
  W5: 'Geen',
});

/** Katz, incontinence, Norton and PAINAD: four evaluations, of which the last is the worst. */
const EVALUATIONS: readonly [daysAgo: number, values: Values][] = [
  [300, { 10595: '11 11 11', 10594: false, 11606: 18, 10887: 0 }],
  [200, { 10595: '21 11 11', 10594: false, 11606: 17, 10887: 1 }],
  [90, { 10595: '22 21 21', 10594: false, 11606: 15, 10887: 3 }],
  [12, { 10595: '32 22 31', 10594: true, 11606: 13, 10887: 2 }],
];

export function plantObservations(store: Store, clock: Clock) {
  const { GOOSSENS, CLAES } = namedPatients(clock);
  /** The name makes the ids, which are the same on every day. */
  const plant = (
    name: string | number,
    patientResourceId: string,
    startDate: string,
    values: Values,
    others: Partial<Parameters<typeof newObservation>[0]> = {},
  ) =>
    Object.entries(values).forEach(([code, value]) =>
      store.create(OBSERVATIONS, {
        ...newObservation({ patientResourceId, code, value, startDate, author: ROLES.MARIJKE, ...others }),
        resourceId: seedId(`observation/${name}/${patientResourceId}/${code}`),
      }),
    );

  // Newest first, so that the wound shrinks and the latest values stay the same however long the history is.
  const executed = store
    .all(VISITS)
    .filter(({ executionDateTime }) => executionDateTime)
    .sort((a, b) => (a.date < b.date ? 1 : -1));
  const withAct = (code: string) => (visit: Stored<VisitRecord>) =>
    visit.interventions.some(intervention => intervention.code.code === code);

  executed.filter(withAct('PARAM_1')).forEach(({ resourceId, patient, executor, executionDateTime = '' }, index) =>
    plant(resourceId, patient.resourceId, executionDateTime, vitalSigns(index), {
      visitResourceId: resourceId,
      author: executor,
    }),
  );
  executed
    .filter(withAct('WO_COMPLEX_1'))
    .filter((_, index) => index % 2 === 0)
    .forEach(({ resourceId, patient, executor, executionDateTime = '', interventions }, index) =>
      plant(resourceId, patient.resourceId, executionDateTime, woundEvaluation(index), {
        visitResourceId: resourceId,
        interventionResourceId: interventions[0]?.resourceId,
        category: 'procedure',
        author: executor,
      }),
    );

  // Measured between two visits.
  plant(-5, GOOSSENS.resourceId, `${clock.day(-5)}T15:10:00`, { 5: 151, 4: 88 });
  plant(-17, GOOSSENS.resourceId, `${clock.day(-17)}T11:30:00`, { 1: 65.2, 12: 'Gewogen bij de huisarts.' });
  EVALUATIONS.forEach(([daysAgo, values]) =>
    plant(-daysAgo, CLAES.resourceId, `${clock.day(-daysAgo)}T09:00:00`, values, { category: 'survey' }),
  );
}
