/*
 * Checks that work begun by one nurse sends no changes to patients or visits in the name of the
 * next. Each case prepares its work, holds a request at the server, switches the user and then
 * lets the request go on. The requests that the server recorded show in whose name anything was
 * sent.
 */
import { expect, it } from 'vitest';
import { createNurseActions, writePhotos } from '#/test/support/createNurseActions';
import { findCard } from '#/test/support/findCard';
import { setupPhone } from '#/test/support/setupPhone';
import { resetAuthState } from '#/core/auth/authActions';
import { selectUserProfile } from '#/core/user/userSelectors';
import { DocumentService } from '#/data/document/DocumentService';
import { createOrUpdatePatientWithPhoto } from '#/data/patient/patientAsyncThunks';
import { findPatientByEidData } from '#/data/patient/patientSearchAsyncThunks';
import { defaultDocument } from '#/foundation/records/Document';
import { defaultPatientCreateRequest, type PatientCreateRequest } from '#/foundation/records/Patient';

const { server, phone } = setupPhone();
const { planned } = createNurseActions(server, phone);

/**
 * Returns a function, so the upload doesn't start until the fault is in place. The expectation
 * inside it makes a cancellation mandatory here, whereas the other cases may also finish without
 * an error.
 */
async function uploadDocument() {
  const author = selectUserProfile(phone.state)!.practitionerRole;
  const document = { ...defaultDocument(planned()[0]!.patient.resourceId, author), title: 'Brief', attachment: [] };
  return () =>
    expect(DocumentService.uploadDocument(document, writePhotos('brief.jpg'))).rejects.toMatchObject({
      reason: 'CANCELLED',
    });
}

/** The first answer was lost, so the second attempt finds the patient and corrects her before it sends the photo. */
async function correctNewPatient() {
  const patient: PatientCreateRequest = {
    ...defaultPatientCreateRequest(),
    firstName: 'Nel',
    lastName: 'Ysebaert',
    gender: 'other',
    birthDate: '1950-02-03',
    addressList: [],
  };
  const save = (updated: PatientCreateRequest, photo?: string) =>
    phone.dispatch(createOrUpdatePatientWithPhoto({ updated, photo })).unwrap();
  // The server creates the patient but its answer is lost. The failing suggest request then ends
  // the first attempt with status 500.
  await server.disturb({ method: 'POST', path: '/api/patient$', acts: true, drop: true });
  await server.disturb({ path: '/patient/suggest', status: 500 });
  await expect(save({ ...patient, telephone: '02 000 07 07' })).rejects.toMatchObject({ status: 500 });
  // The telephone number is left out this time, so the stored patient differs and has to be
  // corrected.
  return () => save(patient, writePhotos('portret.jpg')[0]!.url);
}

it.each([
  { work: 'an upload', path: '/upload', prepare: uploadDocument },
  {
    work: 'the search for a card',
    path: '/patient/suggest',
    prepare: async () => () => phone.dispatch(findPatientByEidData(findCard('Goossens'))),
  },
  { work: 'the correction of a new patient', path: '/patient/[0-9a-f-]+$', prepare: correctNewPatient },
])("sends nothing in the next nurse's name when she signs in during $work", async ({ path, prepare }) => {
  const start = await prepare();
  const earlier = (await server.readRequests()).length;
  await server.disturb({ path, hold: true });
  const work = start().catch((failure: unknown) => expect(failure).toMatchObject({ reason: 'CANCELLED' }));
  // Waits until the held request has reached the server; otherwise the switch could come before
  // there is any work to interrupt.
  await expect.poll(async () => (await server.readRequests(earlier)).some(({ fault }) => fault)).toBe(true);
  phone.dispatch(resetAuthState());
  await phone.signIn('PNO');
  await server.endFaults();
  await work;
  // GET requests are left out, because reading in the new nurse's name changes nothing.
  const sent = (await server.readRequests()).filter(({ user, method }) => user === 'PNO' && method !== 'GET');
  expect(sent.filter(({ path: address }) => /^\/api\/(patient|visit)/.test(address))).toEqual([]);
});
