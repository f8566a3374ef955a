import { expect, it } from 'vitest';
import type { RootState } from '#/core/store/RootState';
import type { Visit } from '#/foundation/records/Visit';
import { kindOf } from './changeKinds';
import { QueueObjectAction, type QueueObject } from './queueObject';

const concepts = (code: string, description: string) => ({ data: [{ code, description }] });
const state = {
  referenceData: {
    countries: concepts('fr', 'Frankrijk'),
    relationships: concepts('1', 'Dochter'),
    specialities: concepts('10', 'Huisarts'),
  },
} as RootState;
const address = { street: 'Markt', number: '1', postalCode: '9000', city: 'Gent', country: 'be' };
const doctor = { resourceType: 'CARETEAMMEMBER', type: 'caregiver', speciality: '10', nihii: '10000001004' };

it.each([
  {
    action: QueueObjectAction.SET_CONTACT_PERSON_FOR_PATIENT,
    originally: { ...doctor, telephone: '09 111 11 11' },
    body: { ...doctor, nihii: '10000007001', telephone: '' },
    lines: ['RIZIV-nr.: 1/00000/07/001', 'Telefoon: –'],
  },
  {
    action: QueueObjectAction.SET_CONTACT_PERSON_FOR_PATIENT,
    originally: { type: 'family', relationship: '2' },
    body: { type: 'family', relationship: '1' },
    lines: ['Relatie: Dochter'],
  },
  {
    action: QueueObjectAction.SET_CONTACT_PERSON_FOR_PATIENT,
    originally: { type: 'neighbour', telephone: '' },
    body: { type: 'neighbour', telephone: '09 111 11 11' },
    lines: ['Telefoon: 09 111 11 11'],
  },
  {
    action: QueueObjectAction.UPDATE_PATIENT,
    originally: { addressList: [address] },
    body: { addressList: [{ ...address, country: 'fr' }] },
    lines: ['Domicilie: Markt 1, 9000 Gent, Frankrijk'],
  },
  {
    action: QueueObjectAction.UPDATE_VISIT,
    originally: { date: '2026-12-27', time: '11:15', note: 'Rustig' },
    body: { date: '2026-12-28', time: '11:15', note: 'Rustig' },
    lines: ['Datum: 28/12/2026'],
  },
  {
    action: QueueObjectAction.RESET_VISIT,
    originally: { status: 'EXECUTED' },
    body: undefined,
    lines: ['Terug naar gepland'],
  },
  {
    action: QueueObjectAction.RESET_VISIT,
    originally: { status: 'EXECUTED', note: 'Rustig' },
    body: undefined,
    entered: { status: 'EXECUTED', note: 'Weigert' },
    lines: ['Terug naar gepland', 'Observatie bij bezoek: Weigert'],
  },
])('a refused $action lists $lines', ({ action, originally, body, entered, lines }) => {
  const change = { action, originally, request: { body } } as object as QueueObject;
  expect(kindOf(change).describeInput(change, state, entered as object as Visit)).toEqual(lines);
});
