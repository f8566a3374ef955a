/*
 * Runs searchTest over three small patients and compares the positions of those it lets through,
 * then checks that bad expressions throw a Refusal. The readers return texts, a list and a
 * boolean, so one table covers wildcards, list operators and precedence.
 */
import { describe, expect, it } from 'vitest';

import { Refusal } from './Refusal.ts';
import { searchTest } from './search.ts';

const PATIENTS = [
  { name: 'Hélène Françotte', status: 'ACTIVE', codes: ['A99', 'Z51.5'], photo: true },
  { name: 'Gaston "de lange" Maes', status: 'ACTIVE', codes: [], photo: false },
  { name: 'Maria Goossens', status: 'DRAFT', codes: ['B1'], photo: false },
];
type Patient = (typeof PATIENTS)[number];
const FIELDS = {
  'patient.name': (patient: Patient) => patient.name,
  status: (patient: Patient) => patient.status,
  code: (patient: Patient) => patient.codes,
  photo: (patient: Patient) => patient.photo,
};

describe('search expressions', () => {
  // In the last row `and` binds tighter than `or`, so the draft at 2 joins the active patient with
  // a photo at 0.
  it.each([
    ['status==ACTIVE', [0, 1]],
    ['patient.name=="*françot*"', [0]],
    ['patient.name=="helene*"', [0]],
    ['patient.name=="*MAES"', [1]],
    ['patient.name=="helene"', []],
    ['patient.name=="*\\"de lange\\"*"', [1]],
    ['code=in=(B1,A99)', [0, 2]],
    ['code=out=(10077458,A99,Z51.5)', [1, 2]],
    ['photo==true', [0]],
    ['status==ACTIVE and (photo==true or patient.name=="*g*")', [0, 1]],
    ['status==DRAFT or status==ACTIVE and photo==true', [0, 2]],
  ])('%s', (expression, expected) => {
    const found = PATIENTS.filter(searchTest(expression, FIELDS));
    expect(found.map(patient => PATIENTS.indexOf(patient))).toEqual(expected);
  });

  // Every object inherits constructor, so that case proves that only own fields count.
  it.each(['age==3', 'constructor==x', 'status=gt=A', 'status==', 'status==ACTIVE and'])('refuses %s', expression => {
    expect(() => searchTest(expression, FIELDS)).toThrow(Refusal);
  });
});
