/*
 * Fills the store with observations: vital signs for executed visits with PARAM_1, two
 * measurements between visits, and evaluations of three patients. The visits must be in the store
 * beforehand, because the vital signs hang on them; without visits none are made. Everything goes
 * through `addValues`, which creates one observation per code and derives its id from a name, the
 * patient and the code.
 */
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { Clock } from '../Clock.ts';
import { OBSERVATIONS, VISITS } from '../kinds.ts';
import type { VisitRecord } from '../kinds.ts';
import { newObservation, TEMPLATE_ENTRIES } from '../newObservation.ts';
import type { Store, Stored } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';
import { DECLINING, ordinary, STEADY, vitalSigns } from './vitalSigns.ts';
import type { Values } from './vitalSigns.ts';

/**
 * One round of scores. `norton` counts out of 20 and `painad` out of 10, as the units in the
 * template say.
 */
type Evaluation = readonly [daysAgo: number, katz: string, incontinence: boolean, norton: number, painad: number];

/**
 * Norton drops from 20 to 13, and incontinence appears in the last round alone.
 */
const DECLINE: readonly Evaluation[] = [
  [1010, '11 11 11', false, 20, 0],
  [790, '11 11 11', false, 19, 0],
  [540, '11 11 11', false, 19, 1],
  [300, '11 11 11', false, 18, 0],
  [200, '21 11 11', false, 17, 1],
  [90, '22 21 21', false, 15, 3],
  [12, '32 22 31', true, 13, 2],
];
const HARDLY_CHANGED: readonly Evaluation[] = [
  [720, '11 11 11', false, 19, 0],
  [380, '21 11 11', false, 18, 0],
  [33, '21 11 21', false, 17, 1],
];
const INDEPENDENT: readonly Evaluation[] = [
  [410, '11 11 11', false, 19, 1],
  [45, '11 11 11', false, 18, 1],
];

/** Executed visits with this care act, newest first. */
export const executedVisits = (store: Store, act: string): Stored<VisitRecord>[] =>
  store
    .all(VISITS)
    .filter(
      ({ executionDateTime, interventions }) => executionDateTime && interventions.some(each => each.code.code === act),
    )
    .sort((a, b) => (b.executionDateTime ?? '').localeCompare(a.executionDateTime ?? ''));

/**
 * `Object.entries` lists keys that look like whole numbers in ascending order, so 4 would come
 * before 5 however they are written. Sorting by this list restores the order of the template
 * entries. A code missing from it gets -1 and comes first.
 */
const ORDER = [...TEMPLATE_ENTRIES.keys()];

/** The ids are derived from `name`, so that they are the same on every day. */
export const addValues = (
  store: Store,
  name: string | number,
  values: Values,
  finding: Omit<Parameters<typeof newObservation>[0], 'code' | 'value'>,
) =>
  Object.entries(values)
    .sort(([one], [other]) => ORDER.indexOf(one) - ORDER.indexOf(other))
    .forEach(([code, value]) =>
      store.create(OBSERVATIONS, {
        ...newObservation({ ...finding, code, value }),
        resourceId: seedId(`observation/${name}/${finding.patientResourceId}/${code}`),
      }),
    );

export function addObservations(store: Store, clock: Clock) {
  // Built afresh just for their ids, which depend on the sequence number and so match the stored
  // patients.
  const { GOOSSENS, CLAES, LEMAIRE } = namedPatients(clock);
  const today = Date.parse(clock.today());

  // Grouping keeps the order, newest first, so `number` below is 0 for a patient's latest visit.
  const visits = Map.groupBy(executedVisits(store, 'PARAM_1'), ({ patient }) => patient.resourceId);
  const courses = new Map([
    [GOOSSENS.resourceId, STEADY],
    [CLAES.resourceId, DECLINING],
  ]);
  for (const [patientResourceId, measured] of visits) {
    // The filter in `executedVisits` already dropped visits without an execution time, so the
    // empty default is never stored.
    measured.forEach(({ resourceId, patient, date, executor = ROLES.MARIJKE, executionDateTime = '' }, number) => {
      const daysAgo = Math.round((today - Date.parse(date)) / 86_400_000);
      // Patients without a course of their own get ordinary values.
      const course = courses.get(patientResourceId) ?? ordinary(patient);
      addValues(store, resourceId, vitalSigns(course, daysAgo, number), {
        patientResourceId,
        startDate: executionDateTime,
        visitResourceId: resourceId,
        author: executor,
      });
    });
  }

  // Measured between two visits.
  const between = (day: number, time: string, values: Values) =>
    addValues(store, day, values, {
      patientResourceId: GOOSSENS.resourceId,
      startDate: `${clock.day(day)}T${time}`,
      author: ROLES.MARIJKE,
    });
  // The keys are template codes: 5 is systolic and 4 diastolic pressure. The day is part of the
  // id, so don't measure the same code twice on one day for this patient.
  between(-5, '15:10:00', { 5: 151, 4: 88 });
  between(-17, '11:30:00', { 1: 65.2, 12: 'Gewogen bij de huisarts.' });

  // Evaluations belong to no visit. Those of more than 250 days ago are Pieter's: for CLAES he did
  // the one of 300 days ago, Marijke the one of 200.
  const evaluate = ({ resourceId: patientResourceId }: Patient, evaluations: readonly Evaluation[]) =>
    evaluations.forEach(([daysAgo, katz, incontinence, norton, painad]) =>
      addValues(
        store,
        -daysAgo,
        { 10595: katz, 10594: incontinence, 11606: norton, 10887: painad },
        {
          patientResourceId,
          startDate: `${clock.day(-daysAgo)}T09:00:00`,
          author: daysAgo > 250 ? ROLES.PIETER : ROLES.MARIJKE,
          category: 'survey',
        },
      ),
    );
  evaluate(CLAES, DECLINE);
  evaluate(GOOSSENS, HARDLY_CHANGED);
  evaluate(LEMAIRE, INDEPENDENT);
}
