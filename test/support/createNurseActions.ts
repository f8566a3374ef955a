/*
 * Lets a test act as a nurse on the app's real store, and compare the phone with the server.
 * Visits go from the phone's state through thunks, whose `unwrap` turns a failed action into a
 * rejected promise. What the server received is read back separately, limited to changes of visits
 * and patients.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { afterAll, expect } from 'vitest';
import { selectUserProfile } from '#/core/user/userSelectors';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { defaultDocument } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { executeVisit, saveVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisit, selectVisitsOfToday } from '#/data/workList/workListSelectors';
import type { Phone } from './phone.ts';
import type { TestServer } from './TestServer.ts';

/**
 * A POST to /api/visit/12 counts; a GET doesn't, nor does /api/visitor, since a slash or the end
 * must follow the name.
 */
const isChange = ({ method, path }: { method: string; path: string }) =>
  method !== 'GET' && /^\/api\/(visit|patient)(\/|$)/.test(path);

// Tests that run at the same time pick photos of the same names.
const gallery = mkdtempSync(join(tmpdir(), 'gallery-'));
afterAll(() => rmSync(gallery, { recursive: true }));

/** Creates photos, and returns them as a file picker does. */
export const writePhotos = (...names: string[]) =>
  names.map(fileName => {
    const path = join(gallery, fileName);
    // The name is also the content, so photos with different names differ in their bytes.
    writeFileSync(path, fileName);
    return { fileId: fileName, fileName, url: pathToFileURL(path).href, contentType: 'image/jpeg', size: 8 };
  });

/** What a nurse does on this phone, and what the server has received of it. */
export function createNurseActions(server: TestServer, phone: Phone) {
  const stored = ({ resourceId }: Pick<Visit, 'resourceId'>) =>
    selectVisit(phone.state, { visitResourceId: resourceId });

  // Edits in `visit` are sent beside the stored visit as the original. A visit that the phone
  // doesn't hold is its own original.
  const execute = (visit: Visit) =>
    phone
      .dispatch(
        executeVisit({
          visitToExecute: {
            ...visit,
            interventions: visit.interventions.map(each => ({ ...each, status: InterventionStatus.EXECUTED })),
          },
          originalVisit: stored(visit) ?? visit,
        }),
      )
      .unwrap();

  return {
    stored,
    execute,

    planned: (): Visit[] => selectVisitsOfToday(phone.state).filter(({ status }) => status === VisitStatus.PLANNED),

    addNote: (visit: Visit, note: string) => phone.dispatch(saveVisit({ ...visit, note })).unwrap(),

    executeWithPhotos(visit: Visit, ...names: string[]) {
      const author = selectUserProfile(phone.state)!.practitionerRole;
      const document = { ...defaultDocument(visit.patient.resourceId, author), title: 'Wonde' };
      // One document holds all the photos, and replaces any documents that `visit` had.
      return execute({ ...visit, documents: [{ ...document, attachment: writePhotos(...names) }] });
    },

    /** The successful changes, in order. */
    readLedger: async () => (await server.readLedger()).filter(isChange),
    readRequests: async () => (await server.readRequests()).filter(isChange),

    // Only the ids of the given visits matter, so copies from before a change will do.
    async expectAgreement(...visits: Visit[]) {
      for (const visit of visits) {
        expect(stored(visit)).toEqual(await VisitAPI.findById(visit.resourceId));
      }
    },

    // An empty queue passes at the first look, so call this once the change is queued.
    queueEmpties: () => phone.until(() => phone.state.sync.queue.length === 0),
  };
}
