import { expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { CARE_PROVIDERS } from '#/server/seed/careProviders';
import { namedPatients } from '#/server/seed/patients';
import { ROLES } from '#/server/seed/people';
import { setupPhone } from '#/test/support/setupPhone';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import { setConnection } from '#/core/connection/connectionSlice';
import { undoChange } from '#/data/outbox/undoChange';
import type { QueueObject } from '#/data/outbox/queueObject';
import { CareTeamMemberAPI, RelatedPersonAPI } from './ContactPersonAPI';
import { findCareTeamMembers, findRelatedPersons, saveContactPerson } from './contactPersonAsyncThunks';
import {
  createContactPersonRequest,
  defaultContactPersonFormValue,
  isCompleteContactPerson,
  optionCareTeam,
  optionFamily,
  optionOther,
} from './ContactPersonFormValue';
import { selectContactPersons } from './contactPersonSelectors';

const { resourceId: patientId } = namedPatients(new Clock()).LEMAIRE;
const RELATION = { code: 'DAUGHTER', description: 'Dochter' };
const SPECIALITY = { code: 'GENERAL_PRACTITIONER', description: 'Huisarts' };

const { server, phone } = setupPhone();

const named = (firstName: string, contactPersonOption = optionFamily) =>
  createContactPersonRequest(
    { contactPersonOption, firstName, lastName: 'Test', telephone: '', cellphone: '', relation: RELATION },
    undefined,
    patientId,
  )!;
const save = (person: ContactPerson) => phone.dispatch(saveContactPerson(person)).unwrap();
const related = () => selectContactPersons(phone.state, patientId)?.relatedPersons ?? [];
const firstNames = (people: ContactPerson[]) => people.map(({ firstName }) => firstName).toSorted();
const ids = (people: ContactPerson[]) => people.map(({ resourceId, version }) => `${resourceId} ${version}`).toSorted();

it('adds each new contact person once, also when a form is saved that was open while she was sent', async () => {
  phone.goOffline();
  const ada = await save(named('Ada'));
  await save(named('Bea'));
  await save(named('Karel', optionCareTeam));
  await save({ ...ada, telephone: '02 000 04 04' });
  expect(firstNames(related())).toEqual(['Ada', 'Bea', 'Sabine', 'Willy']);

  // The list is loaded while the new persons are still queued.
  phone.dispatch(setConnection(true));
  await phone.dispatch(findRelatedPersons({ patientId })).unwrap();
  expect(firstNames(related())).toEqual(['Ada', 'Bea', 'Sabine', 'Willy']);

  await phone.unlock();
  await phone.dispatch(findRelatedPersons({ patientId })).unwrap();
  await phone.dispatch(findCareTeamMembers({ patientId })).unwrap();
  await save({ ...ada, telephone: '02 000 05 05' });

  const onServer = await RelatedPersonAPI.findAll(patientId);
  expect(firstNames(onServer)).toEqual(['Ada', 'Bea', 'Sabine', 'Willy']);
  expect(onServer.find(({ firstName }) => firstName === 'Ada')?.telephone).toBe('02 000 05 05');
  expect(ids(related())).toEqual(ids(onServer));
  expect(firstNames(await CareTeamMemberAPI.findAll(patientId))).toContain('Karel');
  expect(phone.state.sync.failedQueueEntries).toEqual([]);
});

it('queues two edits of a known person so that the server takes both', async () => {
  const sabine = related().find(({ firstName }) => firstName === 'Sabine')!;
  phone.goOffline();
  const edited = await save({ ...sabine, telephone: '02 000 06 06' });
  await save({ ...edited, cellphone: '0400 00 06 06' });
  await phone.unlock();
  expect((await RelatedPersonAPI.findAll(patientId)).find(({ firstName }) => firstName === 'Sabine')).toMatchObject({
    telephone: '02 000 06 06',
    cellphone: '0400 00 06 06',
    version: sabine.version + 2,
  });
});

it('adds a new contact person once, also when a later edit was refused and she is saved again', async () => {
  phone.goOffline();
  const ada = await save(named('Ada'));
  await save({ ...ada, telephone: '02 000 04 04' });
  await server.disturb({ method: 'PUT', path: 'relatedPerson', status: 400 });
  await server.disturb({ method: 'GET', path: 'relatedPerson', status: 500 });
  await phone.unlock();
  expect(phone.state.sync.failedQueueEntries).toHaveLength(1);
  await save({ ...related().find(({ firstName }) => firstName === 'Ada')!, telephone: '02 000 05 05' });
  expect(firstNames(await RelatedPersonAPI.findAll(patientId))).toEqual(['Ada', 'Sabine', 'Willy']);
});

it('shows a new person once while only a part of her changes has arrived', async () => {
  const disturb = (fault: object) => server.disturb({ path: 'relatedPerson', ...fault });
  await disturb({ method: 'POST', acts: true, status: 504 });
  const ada = await save(named('Ada'));
  await phone.dispatch(findRelatedPersons({ patientId })).unwrap();
  expect(firstNames(related())).toEqual(['Ada', 'Sabine', 'Willy']);

  await save({ ...ada, telephone: '02 000 04 04' });
  await disturb({ method: 'PUT', status: 503, times: 9 });
  await phone.unlock();
  await phone.dispatch(findRelatedPersons({ patientId })).unwrap();
  expect(firstNames(related())).toEqual(['Ada', 'Sabine', 'Willy']);
  await save({ ...related().find(({ firstName }) => firstName === 'Ada')!, cellphone: '0400 00 04 04' });

  await server.endFaults();
  await phone.unlock();
  expect((await RelatedPersonAPI.findAll(patientId)).find(({ firstName }) => firstName === 'Ada')).toMatchObject({
    telephone: '02 000 04 04',
    cellphone: '0400 00 04 04',
    version: 3,
  });
});

it('undoing a new contact person and an edit restores the list', async () => {
  const before = related();
  phone.goOffline();
  await save(named('Ada'));
  await save({ ...before[0]!, lastName: 'Anders' });
  await Promise.all(phone.state.sync.queue.map((change: QueueObject) => phone.dispatch(undoChange(change))));
  expect(related()).toEqual(before);
});

it('fills the form from a person and asks for what each kind needs', async () => {
  const [person] = related();
  const options = [optionFamily, optionOther];
  const value = defaultContactPersonFormValue(person, options, [RELATION], [SPECIALITY]);
  expect(value).toMatchObject({ contactPersonOption: { type: person!.type }, lastName: person!.lastName });
  expect(value).not.toHaveProperty('nihii');

  // Without reference data, a relationship that is already known is kept.
  expect(
    createContactPersonRequest(defaultContactPersonFormValue(person, options, [], []), person, patientId),
  ).toMatchObject({ relationship: person && 'relationship' in person ? person.relationship : '' });

  const empty = defaultContactPersonFormValue(undefined, options, [], []);
  const request = (changes: object) => createContactPersonRequest({ ...empty, ...changes }, undefined, patientId);
  expect(request({ relation: RELATION })).toBeUndefined();
  expect(request({ contactPersonOption: optionOther })).toBeUndefined();
  expect(request({ contactPersonOption: optionCareTeam })).toMatchObject({
    resourceType: 'CARETEAMMEMBER',
    type: 'caregiver',
    speciality: '',
    practiceType: 'PRIVATE',
    version: 0,
  });
});

it('refuses the number of a colleague for a new member of the care team', () => {
  const value = {
    ...defaultContactPersonFormValue(undefined, [], [], []),
    contactPersonOption: optionCareTeam,
    firstName: 'Karel',
    lastName: 'Test',
  };
  const colleague = ROLES.MARIJKE;
  const [first, other] = [colleague.nihii, CARE_PROVIDERS.at(-1)!.nihii];
  expect(isCompleteContactPerson({ ...value, nihii: other }, [colleague])).toBe(true);
  expect(isCompleteContactPerson({ ...value, nihii: first }, [])).toBe(true);
  expect(isCompleteContactPerson({ ...value, nihii: first }, [colleague])).toBe(false);
  expect(isCompleteContactPerson({ ...value, nihii: other?.slice(0, 8) }, [])).toBe(false);
});
