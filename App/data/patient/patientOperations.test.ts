/*
 * Plays the patient thunks, the photo upload and the searches on a simulated phone against a test
 * server. Faults set with `server.disturb` delay, drop or replace the server's answers. The tests
 * then compare the phone's store with the patient on the server, or with the ledger of changes
 * that the server has carried out. Tests that edit offline unlock the phone before they look at
 * the server, because the queued changes are expected to be there after that step.
 */
import { describe, expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { TestClient } from '#/server/TestClient';
import { setupPhone } from '#/test/support/setupPhone';
import { getFlashMessage } from '#/device/flashMessages.node';
import { initialEidData } from '#/foundation/records/EidData';
import {
  defaultPatientCreateRequest,
  defaultPatientSearchInfo,
  type Patient,
  type PatientCreateRequest,
} from '#/foundation/records/Patient';
import { PatientAPI } from './PatientAPI';
import {
  createOrUpdatePatientWithPhoto,
  createPatient,
  refreshPatientById,
  selectPatient,
  updatePatient,
  updatePatientWithEidData,
} from './patientAsyncThunks';
import { uploadPhoto } from './patientPhotoAsyncThunks';
import { patientPhotoBlobService } from './patientPhotoBlobService';
import {
  findPatientByEidData,
  findPatientBySsin,
  findPatientSuggestions,
  quickSearch,
} from './patientSearchAsyncThunks';
import { selectPatientById, selectPhotoUploadInProgress } from './patientSelectors';

const PATIENTS = namedPatients(new Clock());
const { LEMAIRE, DESMET, FRANCOTTE } = PATIENTS;
const PHOTO = 'data:image/jpeg;base64,/9j/4AAQSkZJRg==';
/**
 * Differs from `PHOTO`, so that the test can tell a photo that was read again from the one read
 * before.
 */
const OTHER_PHOTO = 'data:image/jpeg;base64,/9j/4AAQSkZJRgABAQ==';

const { server, phone } = setupPhone();

/**
 * Reads the store anew at each call, so that an edit starts from the version that the previous one
 * left. Throwing stops a test at once when the patient is missing.
 */
const get = ({ resourceId }: Patient): Patient => {
  const patient = selectPatientById(phone.state, resourceId);
  if (!patient) {
    throw new Error(`The phone doesn't hold patient ${resourceId}`);
  }
  return patient;
};
/**
 * Gender and birth date are fixed, so two requests with the same names mean the same patient, and
 * other names mean another one.
 */
const newPatient = (firstName: string, lastName: string): PatientCreateRequest => ({
  ...defaultPatientCreateRequest(),
  firstName,
  lastName,
  gender: 'other',
  birthDate: '1950-02-03',
  addressList: [],
});
/**
 * Drops the prefix and the query, which holds a changing access time: a POST to
 * `/api/patient/7/selected?accessTime=…` becomes `POST /patient/7/selected`. Searches and reads
 * don't appear in the lists expected below, and neither do requests that the server refused, but
 * changes by a colleague do.
 */
const readLedger = async () =>
  (await server.readLedger())
    .filter(({ path }) => path.startsWith('/api/patient'))
    .map(({ method, path }) => `${method} ${path.replace(/^\/api/, '').replace(/\?.*/, '')}`);

it('sends two offline edits and a photo in order after a restart, and agrees with the server', async () => {
  const { resourceId, version } = get(LEMAIRE);
  phone.goOffline();
  await phone.dispatch(selectPatient(resourceId)).unwrap();
  await phone
    .dispatch(updatePatient({ original: get(LEMAIRE), updated: { ...get(LEMAIRE), notes: 'Hond aan de ketting' } }))
    .unwrap();
  await phone
    .dispatch(
      createOrUpdatePatientWithPhoto({
        original: get(LEMAIRE),
        updated: { ...get(LEMAIRE), telephone: '02 000 03 03' },
        photo: PHOTO,
      }),
    )
    .unwrap();
  // The two edits and the photo each raise the version by one on the phone, before the server
  // knows of them: 4 would become 7.
  expect(get(LEMAIRE)).toMatchObject({ notes: 'Hond aan de ketting', photo: true, version: version + 3 });

  await phone.restart();
  await phone.unlock();
  const path = `/patient/${resourceId}`;
  expect(await readLedger()).toEqual([`POST ${path}/selected`, `PUT ${path}`, `PUT ${path}`, `POST ${path}/photo`]);
  expect(phone.state.sync).toMatchObject({ queue: [], failedQueueEntries: [] });
  // The versions counted offline must be those of the server as well, or the next edit would send
  // a wrong `If-Match`.
  expect(get(LEMAIRE)).toEqual(await PatientAPI.findById(resourceId));

  const query = { patientId: resourceId, patientVersion: get(LEMAIRE).version, size: 'small' } as const;
  // The subscription stays open until the end of the test, like that of a picture on the screen.
  const reading = phone.dispatch(patientPhotoBlobService.endpoints.findPatientPhoto.initiate(query));
  expect(await reading.unwrap()).toBe(PHOTO);

  await phone.dispatch(uploadPhoto({ photo: OTHER_PHOTO, patient: get(LEMAIRE) })).unwrap();
  // `query` still names the version from before the second upload, so this waits until the new
  // photo has reached the entry that is already subscribed to.
  const readPhoto = patientPhotoBlobService.endpoints.findPatientPhoto.select(query);
  await phone.until(() => readPhoto(phone.state as never).data === OTHER_PHOTO);
  reading.unsubscribe();
});

it('saves what the nurse changes while the photo is being sent, although the connection is lost', async () => {
  const edit = (change: Partial<Patient>) =>
    phone.dispatch(updatePatient({ original: get(LEMAIRE), updated: { ...get(LEMAIRE), ...change } })).unwrap();
  // The request is held at the server until `endFaults` and then loses its answer. The first edit
  // thus falls into the upload, and the second comes after it.
  await server.disturb({ path: '/photo$', hold: true, drop: true });
  const upload = phone.dispatch(uploadPhoto({ photo: PHOTO, patient: get(LEMAIRE) }));
  await server.untilHit();
  phone.goOffline();
  await edit({ notes: 'Hond aan de ketting' });
  await server.endFaults();
  // Waits for the upload to settle, whatever its result. Without `unwrap`, a failure doesn't end
  // the test.
  await upload;
  await edit({ telephone: '02 000 03 03' });
  const changed = { notes: 'Hond aan de ketting', telephone: '02 000 03 03', photo: true };
  expect(get(LEMAIRE)).toMatchObject(changed);
  await phone.unlock();
  // Asks the server itself: neither the edits nor the photo may have replaced one another on the
  // way.
  expect(await PatientAPI.findById(LEMAIRE.resourceId)).toMatchObject(changed);
});

it('keeps an unsent edit when an older answer about the patient arrives', async () => {
  const { resourceId } = get(LEMAIRE);
  // The server doesn't know the offline edit, so its answer has the old notes. Held back, it
  // arrives when the edit is already in the store.
  await server.disturb({ method: 'GET', path: `/patient/${resourceId}$`, hold: true });
  const refresh = phone.dispatch(refreshPatientById(resourceId));
  phone.goOffline();
  const updated = { ...get(LEMAIRE), notes: 'Sleutel onder de pot' };
  await phone.dispatch(updatePatient({ original: get(LEMAIRE), updated })).unwrap();
  await server.endFaults();
  await refresh;
  expect(get(LEMAIRE).notes).toBe('Sleutel onder de pot');
});

it('shows the patient as a colleague left her when an edit is refused', async () => {
  // Kept from before the colleague's change, so the nurse's edit starts from a version that is
  // outdated when it is sent.
  const patient = get(LEMAIRE);
  const colleague = await TestClient.signIn(server.url, 'JDE');
  await colleague.change(`/api/patient/${patient.resourceId}`, { notes: 'Van een collega' });
  phone.goOffline();
  await phone.dispatch(updatePatient({ original: patient, updated: { ...patient, notes: 'Van mij' } })).unwrap();
  await phone.unlock();
  expect(get(LEMAIRE).notes).toBe('Van een collega');
  // The refused edit isn't dropped silently: it moves to the failed entries, while the patient
  // shows the colleague's notes.
  expect(phone.state.sync.failedQueueEntries).toHaveLength(1);
});

it('adds a patient once, although the answers were lost and the nurse tried again', async () => {
  const request = newPatient('Nel', 'Ysebaert');
  // With `acts` the server adds the patient although the answer is dropped.
  await server.disturb({ method: 'POST', path: '/api/patient$', acts: true, drop: true, times: 2 });
  // The phone looks for a patient from a lost attempt through the suggestions. This failure
  // prevents that, so the first call has to be rejected.
  await server.disturb({ path: '/patient/suggest', status: 500 });
  expect((await phone.dispatch(createPatient(request))).meta.requestStatus).toBe('rejected');
  await phone.dispatch(createPatient(newPatient('An', 'Dermaal'))).unwrap();
  // A new object with the same contents, sent after another patient was created: the repeated
  // request must be recognised by the patient's data, not by its identity or by being the latest.
  const created = await phone.dispatch(createPatient({ ...request })).unwrap();
  // One addition for each of the two patients. Version 1 below shows that the repetition didn't
  // change her either.
  expect(await readLedger()).toEqual(['POST /patient', 'POST /patient']);
  expect(get(created as Patient)).toMatchObject({ lastName: 'Ysebaert', version: 1 });
});

it('corrects the patient who was added although the answers were lost, and adds no second one', async () => {
  const updated = { ...newPatient('Nel', 'Ysebaert'), telephone: '02 000 07 07' };
  const create = (request: PatientCreateRequest) =>
    phone.dispatch(createOrUpdatePatientWithPhoto({ updated: request })).unwrap();
  await server.disturb({ method: 'POST', path: '/api/patient$', acts: true, drop: true });
  await server.disturb({ path: '/patient/suggest', status: 500 });
  await expect(create(updated)).rejects.toMatchObject({ status: 500 });
  // The rejected call has added her all the same, so the server finds her by name.
  const [created] = (await PatientAPI.search('Ysebaert')).slice.content;
  const colleague = await TestClient.signIn(server.url, 'JDE');
  // Raises her version before the nurse tries again, so the correction only succeeds if it starts
  // from the current record.
  await colleague.change(`/api/patient/${created!.resourceId}`, { email: 'nel@example.be' });
  // The form no longer has the telephone number of the first attempt, so the correction must clear
  // the one that was stored.
  const { resourceId } = await create(newPatient('Nel', 'Ysebaert'));
  const change = `PUT /patient/${resourceId}`;
  // The first PUT is the colleague's, the second the correction.
  expect(await readLedger()).toEqual(['POST /patient', change, change]);
  expect((await PatientAPI.findById(resourceId)).telephone).toBeFalsy();

  await create(newPatient('An', 'Dermaal'));
  // A new patient who is stored as the form has her needs no correction, so the three entries
  // become four, not five.
  expect(await readLedger()).toHaveLength(4);
});

it('after a server error, the patient is added with what the nurse has corrected in the form', async () => {
  const create = (telephone: string) =>
    phone.dispatch(createPatient({ ...newPatient('Nel', 'Ysebaert'), telephone })).unwrap();
  // Without `acts`, the failed requests add nobody.
  await server.disturb({ method: 'POST', path: '/api/patient$', status: 500, times: 2 });
  await expect(create('02 000 07 07 (dochter)')).rejects.toMatchObject({ status: 500 });
  // Version 1 shows that the corrected number was part of the creation and not of a later update.
  expect(await create('02 000 07 07')).toMatchObject({ telephone: '02 000 07 07', version: 1 });
  expect(await readLedger()).toEqual(['POST /patient']);
});

it('adds a patient once, with the latest data, when the nurse begins anew before the answer is there', async () => {
  const add = (telephone: string) =>
    phone
      .dispatch(createOrUpdatePatientWithPhoto({ updated: { ...newPatient('Nel', 'Ysebaert'), telephone } }))
      .unwrap();
  // The telephone number isn't part of the key that identifies a new patient, so both calls mean
  // the same one. The second gets her from the first and changes only what differs, which explains
  // the single PUT.
  const [first, second] = await Promise.all([add('02 000 07 07'), add('02 000 08 08')]);
  expect(second).toMatchObject({ resourceId: first.resourceId, telephone: '02 000 08 08' });
  expect(await readLedger()).toEqual(['POST /patient', `PUT /patient/${first.resourceId}`]);
});

it('says so when the data were saved but the photo was refused', async () => {
  await server.disturb({ path: '/photo', status: 403 });
  const original = get(LEMAIRE);
  const updated = { ...original, notes: 'Nieuw' };
  const saving = phone.dispatch(createOrUpdatePatientWithPhoto({ original, updated, photo: PHOTO }));
  // The upload must have been seen in progress, or the later `false` would also hold if it had
  // never started.
  await phone.until(() => selectPhotoUploadInProgress(phone.state)(original.resourceId));
  // Fulfilled although the photo was refused, because the data are saved; the message at the end
  // tells the nurse about the photo.
  expect(await saving.unwrap()).toMatchObject({ notes: 'Nieuw' });
  expect(selectPhotoUploadInProgress(phone.state)(original.resourceId)).toBe(false);
  // The refused photo mustn't leave her marked as having one.
  expect(get(LEMAIRE)).toMatchObject({ notes: 'Nieuw', photo: false });
  expect(getFlashMessage()).toMatchObject({ type: 'danger' });
});

it("replaces only the domicile by the card's", async () => {
  const [home] = get(LEMAIRE).addressList;
  const holidayHome = { ...home!, street: 'Zeedijk', city: 'Oostende', postalCode: '8400', description: 'Vakantie' };
  const original = { ...get(LEMAIRE), addressList: [home!, holidayHome] };
  const eidDomicile = { ...home!, street: 'Nieuwstraat' };
  // No nationality has this description, so the patient must keep the one she had.
  const eidData = { ...initialEidData(), firstName: 'Achille', gender: 'M', nationality: 'Onbekend' };
  await phone.dispatch(updatePatientWithEidData({ original, eidData, eidDomicile })).unwrap();
  expect(await PatientAPI.findById(original.resourceId)).toMatchObject({
    addressList: [eidDomicile, holidayHome],
    nationality: original.nationality,
  });
});

it('saves a domicile for a patient who came back without a list of addresses', async () => {
  const original = get(LEMAIRE);
  const eidDomicile = original.addressList[0]!;
  // The server saves the change but answers with null in place of the list. The raised version
  // lets the next edit pass. That edit calls `slice` on the stored addresses, so the null must
  // have become a list by then.
  const body = { ...original, version: original.version + 1, addressList: null };
  await server.disturb({ method: 'PUT', path: '/api/patient/', acts: true, status: 200, body });
  await phone.dispatch(updatePatient({ original, updated: { ...original, notes: 'Nieuw', addressList: [] } })).unwrap();
  const eidData = { ...initialEidData(), firstName: 'Achille', gender: 'M' };
  await phone.dispatch(updatePatientWithEidData({ original: get(LEMAIRE), eidData, eidDomicile })).unwrap();
  expect((await PatientAPI.findById(original.resourceId)).addressList).toEqual([eidDomicile]);
});

describe('searching', () => {
  // Expected where the server has answered or wasn't needed, as for two letters or a blank number,
  // which give this result even while it fails.
  const withinReach = { isDeviceOnly: false };
  const onDevice = { isDeviceOnly: true };
  // Gives the results one form: a single patient becomes a list of one, a list stays as it is, and
  // undefined becomes [undefined], as expected for a blank number.
  const names = (found: unknown) => [found].flat().map(patient => (patient as Patient | undefined)?.lastName);
  const card = { ...initialEidData(), firstName: 'Hélène', lastName: 'Françotte', gender: 'F' };

  it.each([
    ['two letters', () => quickSearch('Fr'), [], withinReach],
    ['a name without its accents', () => quickSearch('francotte hel'), ['Françotte'], onDevice],
    ['a place', () => quickSearch('etterb'), ['Françotte'], onDevice],
    ['an unknown name', () => quickSearch('Zzyx'), [], onDevice],
    ['no number', () => findPatientBySsin(' '), [undefined], withinReach],
    ['a number', () => findPatientBySsin(FRANCOTTE.ssin), ['Françotte'], onDevice],
    ['a card without a known number', () => findPatientByEidData(card), ['Françotte'], onDevice],
    [
      'a man where a woman is meant',
      () => findPatientSuggestions({ ...defaultPatientSearchInfo(), lastName: 'desm', gender: 'female' }),
      [],
      onDevice,
    ],
    [
      'any gender',
      () => findPatientSuggestions({ ...defaultPatientSearchInfo(), lastName: 'desm' }),
      [DESMET.lastName],
      onDevice,
    ],
  ])('tells what the device knows of %s while the server is out of order', async (_, search, expected, meta) => {
    // Fails many times over, so that a search that asks more than once doesn't reach a working
    // server after all.
    await server.disturb({ path: '/patient/(search|suggest)', status: 500, times: 9 });
    const action = await phone.dispatch(search() as ReturnType<typeof quickSearch>);
    expect(names(action.payload)).toEqual(expected);
    // The same empty list can mean that nobody exists or that only the device was searched; the
    // meta tells these apart.
    expect(action.meta).toMatchObject(meta);
  });

  it('finds on the server whom the device lacks', async () => {
    // Created past the store, so the phone has no copy of this patient and only the server can
    // find him.
    const { resourceId } = await PatientAPI.create(newPatient('Odo', 'Quintens'));
    const action = await phone.dispatch(quickSearch('quintens'));
    expect(action).toMatchObject({ payload: [{ resourceId }], meta: withinReach });
  });
});
