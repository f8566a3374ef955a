/*
 * Changes a seeded visit through the server's API as a second user, without the phone or page
 * under test. The visit is read first because the new document must name its wound care
 * intervention, and the upload comes last because its path needs the document id from the answer
 * to the change.
 */
import type { Visit } from '#/foundation/records/Visit.ts';
import { Clock } from '../../server/Clock.ts';
import { namedPatients } from '../../server/seed/patients.ts';
import { seedVisitId } from '../../server/seed/visits.ts';
import { TestClient } from '../../server/TestClient.ts';
import type { TestServer } from './TestServer.ts';

/** A colleague adds a photo to the wound that is treated in Lemaire's visit. */
export async function addPhotoOfWound(server: TestServer) {
  const { LEMAIRE } = namedPatients(new Clock());
  const path = `/api/visit/${seedVisitId(0, '08:30', LEMAIRE)}`;
  const colleague = await TestClient.signIn(server.url);
  const { interventions } = await colleague.read<Visit>(path);
  // The match is case-sensitive and takes the first hit.
  const { resourceId: interventionResourceId } = interventions.find(({ code }) => /wondzorg/.test(code.description))!;
  const wound = { title: 'Wond', type: 'NURSE_WOUND_EVALUATION', source: 'VISITRA_UPLOAD', interventionResourceId };
  const { documents } = await colleague.change<Visit>(path, { documents: [wound] });
  await colleague.upload(
    `/api/patient/${LEMAIRE.resourceId}/document/${documents![0]!.resourceId}/upload`,
    'a.jpeg',
    'a',
  );
}
