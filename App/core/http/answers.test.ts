/*
 * Exercises the HTTP layer and the API objects above it against a test server whose answers can be
 * spoilt, and checks what the app makes of lost, late, foreign or incomplete answers. A test
 * usually announces a fault with `server.disturb`, sends a request through an API object or a
 * thunk, and then looks at the result, the store, the flash message or the server's ledger of
 * changes. In a fault, `acts` means that the server still carries the request out, `drop` loses
 * the answer, `hold` keeps it back until `endFaults`, and `times` is how many requests are hit.
 * Order matters: a fault must be in place before the request it is meant for, and `untilHit` must
 * be awaited before a test acts on a request that is still under way.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import { AxiosError, type InternalAxiosRequestConfig } from 'axios';
import { expect, it, onTestFinished, vi } from 'vitest';
import { GOOSSENS_PLAN, LEMAIRE_WOUND } from '#/server/seed/carePlanIds';
import { Clock } from '#/server/Clock';
import { eidCardNumber, seedId } from '#/server/seed/numbers';
import { namedPatients } from '#/server/seed/patients';
import { ROLES } from '#/server/seed/people';
import { setupPhone } from '#/test/support/setupPhone';
import { resetAuthState } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import { GoalAPI } from '#/data/carePlan/GoalAPI';
import { NurseConditionAPI } from '#/data/carePlan/NurseConditionAPI';
import { InformedConsentAPI } from '#/data/consent/InformedConsentAPI';
import { EhealthTherapeuticLinkAPI } from '#/data/consent/therapeuticLinks';
import { RelatedPersonAPI } from '#/data/contactPerson/ContactPersonAPI';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { InterventionRequestAPI } from '#/data/intervention/InterventionRequestAPI';
import { JournalAPI } from '#/data/journal/JournalAPI';
import { ObservationAPI } from '#/data/observation/ObservationAPI';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { createPatient } from '#/data/patient/patientAsyncThunks';
import { PatientNoteAPI } from '#/data/patient/PatientNoteAPI';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import { PractitionerRoleAPI } from '#/data/practitionerRole/PractitionerRoleAPI';
import { loadReminders } from '#/data/reminder/reminderAsyncThunks';
import { WoundConditionAPI } from '#/data/condition/WoundConditionAPI';
import { DayPartAPI } from '#/data/workList/DayPartAPI';
import { TourAPI } from '#/data/workList/TourAPI';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { createVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { getFlashMessage } from '#/device/flashMessages.node';
import { randomUUID } from '#/device/uuid';
import { OnlineOfflineService } from '#/core/connection/OnlineOfflineService';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { doPagedCall } from './APIService';
import { forgetApiNurse } from './ApiSettings';
import { bannerClient, getApi, getBaseApi } from './clients';
import { fetchBlob } from './fetchBlob';
import { writeOnline } from './writeOnline';
import { requireRecord } from './foreignAnswers';
import { isConnectionError } from './transportErrors';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { createNurseConditionRequest } from '#/foundation/records/NurseCondition';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import {
  defaultProposedInterventionRequest,
  mapPrescriptionProposalFormToRequest,
} from '#/foundation/records/PrescriptionProposal';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';

const BENHADDOU = seedId('patient/907');
const LEMAIRE = seedId('patient/903');
const GOOSSENS = namedPatients(new Clock()).GOOSSENS.resourceId;
/**
 * Served below with status 200, 403 and 404, so those cases can only be told from real answers by
 * the form of the body, not by the status.
 */
const PAGE = '<html><body>Onderhoud</body></html>';

/**
 * The tests share this server and phone. Those that expect an exact ledger length, such as 1,
 * count on an empty ledger when they start; a test that writes during its preparation must compare
 * with an earlier reading instead.
 */
const { server, phone } = setupPhone();

it.each([
  ['signs out', () => phone.dispatch(logout())],
  [
    'leaves the phone to a colleague',
    async () => {
      phone.dispatch(resetAuthState());
      await phone.signIn('PNO');
    },
  ],
])('drops an answer that comes after the nurse %s', async (_, leave) => {
  // The fault names the user, so that it applies to requests of MVE and not to those of the
  // colleague who signs in as PNO while the answer is held.
  await server.disturb({ path: '/reminder', user: 'MVE', hold: true });
  const loading = phone.dispatch(loadReminders(BENHADDOU));
  await server.untilHit();
  await leave();
  await server.endFaults();
  // The promise of a dispatched thunk resolves even if the thunk fails, so this only waits until
  // the late answer has been dealt with. The checks after it would prove nothing if they ran
  // earlier.
  await loading;
  expect([...phone.state.reminder.reminders.keys()]).not.toContain(BENHADDOU);
  // Leaving counts as a cancellation, which has to stay silent: the nurse who now holds the phone
  // didn't ask for these reminders and must not see an error about them.
  expect(getFlashMessage()).toBeUndefined();
});

it('ends a request that still runs when the nurse leaves', async () => {
  await server.disturb({ path: '/daypart', hold: true });
  // A timeout of 0 switches the time limit off, so the request can't end by itself while the
  // server holds it. What ends it is the cancel token that the client took from `ApiSettings` when
  // it sent the request.
  const request = getApi().get('/daypart', { timeout: 0 });
  await server.untilHit();
  forgetApiNurse();
  await expect(request).rejects.toMatchObject({ reason: 'CANCELLED' });
});

it('repeats a read whose answer was lost, but only once', async () => {
  // Three losses cover one and a half reads. The first `get` uses up two, its own attempt and the
  // single repeat, and fails. The second `get` loses its first attempt to the third fault, and its
  // repeat is answered with 200. With no repeat the second read would fail, and with two repeats
  // the first would not end in an error at the right count.
  await server.disturb({ path: '/daypart', acts: true, drop: true, times: 3 });
  await expect(getApi().get('/daypart')).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });
  expect(await getApi().get('/daypart')).toMatchObject({ status: 200 });
});

it("knows a time limit from a broken connection on Android too, and doesn't wait a second time", async () => {
  // There, React Native's `NetworkEventUtil` reports only a `SocketTimeoutException` as a time-out. The limit of a whole
  // request ends in another exception.
  const hang = vi.fn(async (request: InternalAxiosRequestConfig) => {
    // With a limit of 50 ms the adapter fails after about 55 ms. The client measures the time
    // since sending, finds that it is at least 50, and turns the network error into `TIMEOUT`. It
    // does so before it decides about repeating a GET, which is why the adapter is called once; in
    // the other order the nurse would wait for the limit twice.
    await pause(request.timeout! + 5);
    throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, request);
  });
  const reading = getApi().get('/daypart', { timeout: 50, adapter: hang });
  await expect(reading).rejects.toMatchObject({ reason: 'TIMEOUT' });
  expect(hang).toHaveBeenCalledOnce();
});

it.each([
  ['a web page with status 200', { status: 200, body: PAGE }, true],
  ['a web page with status 403', { status: 403, body: PAGE }, true],
  ['a web page with status 404', { status: 404, body: PAGE }, true],
  ["the server's own refusal", { status: 403, body: { uniqueId: '1', code: 'FORBIDDEN', message: 'Neen' } }, false],
  ["a gateway's refusal in a form of its own", { status: 400, body: { error: 'Bad request' } }, true],
])('tells a missing connection from a refusal: %s', async (_, answer, isMissing) => {
  // The spread puts status and body of the case into the fault. The two 403 cases differ only in
  // their body: the page counts as a missing connection, the object with `uniqueId`, `code` and
  // `message` as a refusal by the server itself.
  await server.disturb({ path: '/daypart', ...answer });
  // The error becomes the value, so that the same check serves both outcomes. Should the read
  // succeed by mistake, the answer itself goes into `isConnectionError`.
  const failure: unknown = await getApi()
    .get('/daypart')
    .catch((error: unknown) => error);
  expect(isConnectionError(failure)).toBe(isMissing);
});

it("keeps all answers out of the phone's cache, which isn't encrypted", async () => {
  const asked: unknown[] = [];
  // A plain server is used because the header has to be seen as it arrives, after the client has
  // put it together.
  const other = createServer(({ headers }, answer) => {
    asked.push(headers['cache-control']);
    answer.end('{}');
  });
  // Port 0 lets the system pick a free one, which is read from `address()` below. That is only
  // known once the server listens, hence the wait.
  await new Promise<void>(resolve => other.listen(0, '127.0.0.1', resolve));
  onTestFinished(() => void other.close());
  const address = `http://127.0.0.1:${(other.address() as AddressInfo).port}/`;
  // The `get` functions are taken off their clients, which works because axios binds the methods
  // of an instance. `fetchBlob` is in the list because it has clients of its own; a new way of
  // loading data belongs here too, and the count of 4 below must grow with it.
  for (const read of [getApi().get, getBaseApi().get, bannerClient.get, fetchBlob]) {
    await read(address);
  }
  expect(asked).toEqual(Array(4).fill('no-store'));
});

it('drops fields that are null, and null entries of lists, from an answer', async () => {
  const plan = {
    resourceId: 'plan',
    goals: null,
    interventionRequests: [null, { status: 'ACTIVE', activities: null }],
  };
  await server.disturb({ path: '/daypart', status: 200, body: [plan] });
  // `toStrictEqual` also fails on a key that is present with the value undefined, so `goals` and
  // `activities` must really be gone. The list with a null and one request comes out with one
  // entry.
  expect((await getApi().get('/daypart')).data).toStrictEqual([
    { resourceId: 'plan', interventionRequests: [{ status: 'ACTIVE' }] },
  ]);
});

it.each([
  ['tours', '/tour', () => TourAPI.findAll()],
  ['visits', '/visit', () => VisitAPI.findAll(DateFormatter.formatToInternationalDate(), ROLES.MARIJKE.resourceId, 1)],
  ['colleagues', '/practitionerRole/', () => PractitionerRoleAPI.findAll()],
  ['reminders', '/reminder', () => phone.dispatch(loadReminders(BENHADDOU)).unwrap()],
  ['relatives', '/relatedPerson', () => RelatedPersonAPI.findAll(BENHADDOU)],
  ['journal entries', '/record', () => JournalAPI.findAll(BENHADDOU, DateFormatter.formatToInternationalDate())],
])('takes an answer without a list of %s for none, not for an empty list', async (_, path, read) => {
  // The answer is valid JSON with status 200, so neither the status nor the parser gives it away.
  // Read as an empty list, it would tell the nurse that there are no visits or reminders when
  // nobody knows.
  await server.disturb({ path, status: 200, body: { message: 'maintenance' } });
  await expect(read()).rejects.toMatchObject({ reason: 'CONNECTION_ERROR' });
});

it.each<[name: string, read: (patientId: string) => Promise<unknown[]>]>([
  ['notes', async id => doPagedCall(page => PatientNoteAPI.findAll(id, page))],
  ['measurements', async id => (await ObservationAPI.findAllByVisit(id, '', 'vital-signs')).page.content],
  ['relatives', RelatedPersonAPI.findAll],
  ['care plans', CarePlanAPI.findAll],
  ['care plans of prescriptions', id => CarePlanAPI.findByInterventionRequestIds(id, [GOOSSENS_PLAN])],
  [
    'journal entries',
    async id => (await JournalAPI.findAll(id, DateFormatter.formatToInternationalDate())).journalEntries,
  ],
])('reads no %s of a new patient from a server that has nulls for empty lists, or no body', async (_, read) => {
  // Without the id, the version and the `ssin`, the copy describes somebody new, for whom nothing
  // has been recorded yet. The patient is created before the answers are altered below, so that
  // creating isn't affected.
  const { resourceId: _id, version: _version, ssin: _ssin, ...known } = await PatientAPI.findById(BENHADDOU);
  const { resourceId } = await PatientAPI.create({ ...known, lastName: 'Nieuwland' });
  const { defaults } = getApi();
  const { transformResponse } = defaults;
  // The defaults belong to the one client that `getApi` hands out each time. Left in place, the
  // altered transformation would reach the tests that follow.
  onTestFinished(() => void (defaults.transformResponse = transformResponse));
  const isEmptyList = (value: unknown) => Array.isArray(value) && value.length === 0;
  // An answer that is itself an empty list becomes an empty body. Otherwise empty lists inside it
  // become null, at any depth, because `JSON.stringify` calls the function for each nested value:
  // `{ page: { content: [] } }` turns into `{ page: { content: null } }`.
  const omit = (answer: unknown): unknown =>
    isEmptyList(answer)
      ? ''
      : JSON.parse(JSON.stringify(answer, (_name, value) => (isEmptyList(value) ? null : value)));
  // `omit` comes last, as it needs the parsed answer and not its text. Axios runs these
  // transformations before the response interceptors, so the client's own handling of nulls sees
  // the altered answer just as if the server had sent it. `flat` copes with defaults that are one
  // function, a list or absent.
  defaults.transformResponse = [transformResponse ?? [], omit].flat();
  expect(await read(resourceId)).toEqual([]);
});

it('shows what failed when the server gives an error without a message', async () => {
  await server.disturb({ path: '/daypart', status: 500, body: { uniqueId: '1', code: 'FAILED', message: null } });
  await phone.dispatch(
    OnlineOfflineService.processRequest({ callOnline: DayPartAPI.findAll, errorKey: ErrorMessageKey.GET_LOCATIONS }),
  );
  // With a null message there is nothing from the server to show, so the text of the `errorKey`
  // given by the caller has to appear.
  expect(getFlashMessage()?.message).toBe(getErrorMessage(ErrorMessageKey.GET_LOCATIONS));
});

it.each([{}, '', { patient: {} }])('repeats a change whose answer lacks the record: %j', async body => {
  // The server stores the change, but its answer has no usable record: an empty object, an empty
  // body, or a patient without content.
  await server.disturb({ path: '/patient/', method: 'PUT', status: 200, body, acts: true });
  const patient = await PatientAPI.findById(BENHADDOU);
  const request = PatientAPI.updateOffline({ ...patient, notes: 'Bel twee keer' });
  // `requireRecord` is what makes such an answer count as a failed attempt. The version may rise
  // by one only: a repeat that was carried out as a second change would raise it by two and leave
  // two entries in the ledger.
  expect(await writeOnline(request, requireRecord)).toMatchObject({ version: patient.version + 1 });
  expect(await server.readLedger()).toHaveLength(1);
});

it('makes one report however often the answer is lost, and another once the nurse has seen it listed', async () => {
  const write = () => DocumentAPI.generateWoundCareReport(LEMAIRE, LEMAIRE_WOUND);
  // Two faults use up the attempt and its repeat, so the error reaches the caller although the
  // report has been made.
  await server.disturb({ path: '/patient/', method: 'POST', acts: true, status: 504, times: 2 });
  await expect(write()).rejects.toMatchObject({ status: 504 });
  await server.disturb({ path: '/patient/', method: 'POST', status: 503, times: 2 });
  await expect(write()).rejects.toMatchObject({ status: 503 });
  // The third call succeeds, yet the ledger still holds one entry: the calls that failed with 504
  // and 503 and this one all count as the same change. A key renewed on each call would give the
  // patient a second report.
  await write();
  expect(await server.readLedger()).toHaveLength(1);

  await server.disturb({ path: '/patient/', method: 'POST', acts: true, status: 504, times: 2 });
  await expect(write()).rejects.toMatchObject({ status: 504 });
  // Once the list has been loaded after the failure, the nurse can see the report there, so asking
  // again means that she wants another. The ledger goes from 1 to 2 with the write whose answer is
  // lost, and to 3 with the write after the list.
  await DocumentAPI.findAll(LEMAIRE, 1);
  await write();
  expect(await server.readLedger()).toHaveLength(3);
});

it('makes one report when its answer is lost and the repeated request ends the sign-in', async () => {
  const write = () => DocumentAPI.generateWoundCareReport(LEMAIRE, LEMAIRE_WOUND);
  await server.disturb({ path: '/patient/', method: 'POST', acts: true, status: 504, hold: true });
  const writing = write();
  await server.untilHit();
  // The sign-in expires while the first attempt is held, the refresh token included. The repeat
  // therefore can't get a new token, and the caller sees a cancellation instead of the 504.
  await server.control('POST', 'expire', { refreshToken: true });
  await server.endFaults();
  await expect(writing).rejects.toMatchObject({ reason: 'CANCELLED' });
  await phone.signIn();
  // The key has to outlive the end of the sign-in: after signing in again, the same request must
  // still be recognised as the one that was already carried out.
  await write();
  expect(await server.readLedger()).toHaveLength(1);
});

/** Two planned visits of one patient, the first one new. */
async function createTwins(): Promise<[Visit, Visit]> {
  const visit = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
  // The interventions get new ids as well, so that the two visits don't share any records when
  // they are merged.
  const interventions = visit.interventions.map(act => ({ ...act, resourceId: randomUUID() }));
  const twin = { ...visit, resourceId: randomUUID(), interventions };
  // The order counts for the callers: one of them takes the first visit as the one to be merged
  // and the second as the one to merge it with.
  return [await phone.dispatch(createVisit(twin)).unwrap(), visit];
}

// Each case has two stages. `prepare` reads or creates what the change needs and returns the
// change itself as a function, so that only the latter runs under the faults and is counted. A new
// kind of change is added as another row; requests that merely set the scene belong in its first
// stage.
it.each<[name: string, prepare: () => Promise<() => Promise<unknown>>]>([
  [
    'a note',
    async () => () =>
      PatientNoteAPI.create(BENHADDOU, { patientResourceId: BENHADDOU, content: 'Hond', confidentiality: 'C6' }),
  ],
  [
    'a patient',
    async () => {
      const { resourceId: _id, version: _version, ssin: _ssin, ...known } = await PatientAPI.findById(BENHADDOU);
      return () => PatientAPI.create({ ...known, lastName: 'Nieuwland' });
    },
  ],
  [
    'a handover',
    async () => {
      const { resourceId } = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
      return () => VisitAPI.transfer([{ resourceId, executor: ROLES.PIETER }]);
    },
  ],
  [
    'a merge',
    async () => {
      const [visitToBeMerged, other] = await createTwins();
      const mergeableVisitResourceId = other.resourceId;
      return () => VisitAPI.merge({ visitToBeMerged, visitActionOnMerge: 'PLAN', mergeableVisitResourceId });
    },
  ],
  [
    'a merge of selected visits',
    async () => {
      const ids = (await createTwins()).map(({ resourceId }) => resourceId);
      return () => VisitAPI.mergeAll(ids);
    },
  ],
  [
    "a change of a colleague's visit",
    async () => {
      const visit = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
      return () => VisitAPI.update({ ...visit, note: 'Sleutel bij de buren' });
    },
  ],
  [
    'a change of a wound',
    async () => {
      const wound = await WoundConditionAPI.findById(LEMAIRE, LEMAIRE_WOUND);
      return () => WoundConditionAPI.update(LEMAIRE, { ...wound, location: { codeText: 'Hiel' } });
    },
  ],
  [
    'a problem',
    async () => {
      const identification = { codeText: 'Valrisico' };
      return () =>
        NurseConditionAPI.create(GOOSSENS, GOOSSENS_PLAN, {
          ...createNurseConditionRequest(GOOSSENS, GOOSSENS_PLAN),
          identification,
        });
    },
  ],
  [
    'a change of a goal',
    async () => {
      const [goal] = (await CarePlanAPI.findById(GOOSSENS, GOOSSENS_PLAN)).goals!;
      return () => GoalAPI.update(GOOSSENS, GOOSSENS_PLAN, { ...goal!, identification: { codeText: 'Zelf wassen' } });
    },
  ],
  [
    'an evaluation',
    async () => {
      const latest = (await QuestionnaireAPI.findLatest(GOOSSENS, 'NORTON'))!;
      const authored = DateFormatter.formatIsoNow();
      return () => QuestionnaireAPI.create(GOOSSENS, { ...latest, resourceId: '', version: 0, authored });
    },
  ],
  [
    'the duration of a prescription',
    async () => {
      const [prescription] = (await InterventionRequestAPI.getActivePrescriptions(GOOSSENS, 1)).page.content;
      return () => InterventionRequestAPI.update(GOOSSENS, { ...prescription!, duration: 35 });
    },
  ],
  [
    'a proposal',
    async () => {
      const [{ code }] = (await InterventionRequestAPI.getActivePrescriptions(GOOSSENS, 1)).page.content as [
        InterventionRequest,
      ];
      return () =>
        InterventionRequestAPI.createPrescriptionProposal(
          mapPrescriptionProposalFormToRequest(defaultProposedInterventionRequest(GOOSSENS, code)),
        );
    },
  ],
  ['a consent', async () => () => InformedConsentAPI.register(BENHADDOU, eidCardNumber(1))],
  [
    'the end of a therapeutic link',
    async () => {
      await EhealthTherapeuticLinkAPI.register(BENHADDOU, eidCardNumber(1));
      return () => EhealthTherapeuticLinkAPI.revoke(BENHADDOU, { supportCardNumber: '', reason: 'NO_CARD' });
    },
  ],
])('stores %s once although the answer is lost and the server has forgotten its key', async (_, prepare) => {
  // Must come before the faults and the reading of the ledger. Some preparations send changes of
  // their own, such as the twin visit or the therapeutic link, which would otherwise use up the
  // fault or spoil the count.
  const write = await prepare();
  // The server no longer recognises a repeated key, so the `Idempotency-Key` alone can't prevent a
  // second record. The app has to find out by other means that the first attempt was carried out.
  await server.control('PUT', 'keys', { forgets: true });
  const before = await server.readLedger();
  // A change is sent as POST or as PUT depending on the case, so there is a fault for each method.
  // The one that fits loses the first answer after the server has stored the change.
  await server.disturb({ method: 'POST', path: '^/api/', acts: true, drop: true });
  await server.disturb({ method: 'PUT', path: '.', acts: true, drop: true });
  await write();
  // One more than before, whatever the preparation wrote: two more would mean a duplicate, none
  // that the change was never stored.
  expect(await server.readLedger()).toHaveLength(before.length + 1);
});

it('a repeated deletion succeeds when the server no longer finds the record', async () => {
  const note = { patientResourceId: BENHADDOU, content: 'Hond', confidentiality: 'C6' as const };
  await PatientNoteAPI.create(BENHADDOU, note);
  const [stored] = (await PatientNoteAPI.findAll(BENHADDOU, 1)).page.content;
  // The two faults are met in turn. The first DELETE removes the note and loses its answer, the
  // repeat is told 404. Since the note is gone, as the nurse wanted, that 404 must be reported as
  // success and not as an error.
  await server.disturb({ method: 'DELETE', path: '/patientNote/', acts: true, drop: true });
  await server.disturb({
    method: 'DELETE',
    path: '/patientNote/',
    status: 404,
    body: { uniqueId: '1', code: 'NOT_FOUND', message: '' },
  });
  expect(await PatientNoteAPI.delete(BENHADDOU, stored!.resourceId)).toMatchObject({ success: true });
});

it('makes one report when its answer is lost and an older list of documents arrives after that', async () => {
  const write = () => DocumentAPI.generateWoundCareReport(LEMAIRE, LEMAIRE_WOUND);
  // The list is requested before the report exists and held until the report has been made, so
  // what arrives later can't be relied on to contain it.
  await server.disturb({ path: '/patient/', method: 'GET', hold: true });
  const list = DocumentAPI.findAll(LEMAIRE, 1);
  await server.untilHit();
  await server.disturb({ path: '/patient/', method: 'POST', acts: true, status: 504, times: 2 });
  await expect(write()).rejects.toMatchObject({ status: 504 });
  await server.endFaults();
  await list;
  // In contrast to a list requested after the failure, this one says nothing about the lost
  // report. What counts is when the list was asked for, not when it arrived; otherwise this call
  // would be taken for a wish for another report and the ledger would hold two.
  await write();
  expect(await server.readLedger()).toHaveLength(1);
});

it('hands a visit over again when the first answer was lost and the visit was handed back since', async () => {
  const { resourceId } = selectVisitsOfToday(phone.state).find(({ status }) => status === 'PLANNED')!;
  const handOver = (executor: PractitionerRole) => VisitAPI.transfer([{ resourceId, executor }]);
  await server.disturb({ path: '/visit/transfer', acts: true, drop: true, times: 2 });
  // The visit can't be read either, so the app can't check whether the handover took place. Two
  // losses are needed because the client repeats a broken GET once by itself.
  await server.disturb({ method: 'GET', path: `/visit/${resourceId}`, drop: true, times: 2 });
  await expect(handOver(ROLES.PIETER)).rejects.toBeDefined();
  await handOver(ROLES.MARIJKE);
  // Same visit and same colleague as in the failed call, but a new change, as the visit has been
  // with somebody else in between. If it were taken for a repeat of the first, the server would
  // not carry it out and the visit would stay with MARIJKE.
  await handOver(ROLES.PIETER);
  expect((await VisitAPI.findById(resourceId)).executor).toMatchObject({ resourceId: ROLES.PIETER.resourceId });
});

it.each(['before', 'after'])(
  "adds a patient with the nurse's own data when a colleague's attempt to add the same one failed %s she left",
  async moment => {
    const { resourceId: _id, version: _version, ssin: _ssin, ...known } = await PatientAPI.findById(BENHADDOU);
    const patient = { ...known, lastName: 'Nieuwland' };
    // The `$` limits the fault to the address that adds patients, leaving those with an id behind
    // it alone. Neither fault has `acts`, so nothing is stored by the colleague's attempt.
    await server.disturb({ path: '/api/patient$', drop: true });
    await server.disturb({ path: '/api/patient$', status: 504, hold: moment === 'after' });
    // The handler is attached at once, because the promise may reject while the test is still busy
    // signing in the next nurse, and an unhandled rejection would fail the run.
    const attempt = PatientAPI.create({ ...patient, notes: 'Van Marijke' }).catch(() => 'failed');
    // In the case "after", the second request must have reached the server before she leaves, so
    // that the attempt is still open at that moment. In the case "before", the attempt has already
    // failed completely.
    await (moment === 'after' ? server.untilHit(2) : attempt);
    phone.dispatch(resetAuthState());
    await phone.signIn('PNO');
    await server.endFaults();
    expect(await attempt).toBe('failed');
    // The two requests differ only in their notes. If the leftover attempt or its key were used
    // again for the new nurse, the answer could carry the notes of the colleague who left.
    expect(await PatientAPI.create({ ...patient, notes: 'Van Pieter' })).toMatchObject({ notes: 'Van Pieter' });
  },
);

it('a refused new patient leaves no national number in the error, and nothing about her in the log', async () => {
  const logged: unknown[] = [];
  const spies = (['log', 'warn', 'error'] as const).map(level =>
    vi.spyOn(console, level).mockImplementation((...parts) => void logged.push(...parts)),
  );
  // The refusal carries personal data in two places, the message and a field of its own. The
  // message may be shown to the nurse, so it stays in the payload; the number may not, and the log
  // may have neither.
  const body = { uniqueId: 'a1b2', code: 'INVALID', message: 'Jan Peeters bestaat al', ssin: '44010590471' };
  await server.disturb({ path: '/api/patient$', status: 400, body });
  // Unlike in the tests above, the `ssin` stays in the request, so the data that was sent must not
  // turn up in the error or the log either.
  const { resourceId: _id, version: _version, ...patient } = await PatientAPI.findById(BENHADDOU);
  const { payload } = await phone.dispatch(createPatient(patient));
  // The console is given back before the checks, so that a failing one can't leave it silenced for
  // later tests.
  spies.forEach(spy => spy.mockRestore());
  expect(payload).toMatchObject({ uniqueId: 'a1b2', message: body.message, status: 400 });
  expect(JSON.stringify(payload)).not.toContain(body.ssin);
  // Status, code and `uniqueId` are enough to find the failure again without naming the patient.
  expect(JSON.stringify(logged)).toMatch(/400 INVALID a1b2/);
  expect(JSON.stringify(logged)).not.toMatch(/44010590471|Peeters/);
});
