/*
 * Reads and writes the notes of one patient on the server. The page reader also serves the other
 * methods here: the search for a single note goes through it, and so does the check whether a note
 * was stored.
 */
import { getApi } from '#/core/http/clients';
import { doPagedCall } from '#/core/http/APIService';
import { requireOutcome } from '#/core/http/foreignAnswers';
import { readOutcome, writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import type { PagedContent } from '#/foundation/records/PagedContent';
import type { PatientNote, PatientNoteRequest } from '#/foundation/records/PatientNote';
import { containsAll } from '#/foundation/util/containsAll';

const listPath = (patientId: string) => `/patient/${encodeURIComponent(patientId)}/patientNote`;
const notePath = (patientId: string, noteId: string) => `${listPath(patientId)}/${encodeURIComponent(noteId)}`;

/** Notes aren't stored on the device. */
export const PatientNoteAPI = {
  async findAll(patientId: string, page: number, signal?: AbortSignal): Promise<PagedContent<PatientNote>> {
    const { data } = await readOutcome(listPath(patientId), url =>
      getApi().get<PagedContent<PatientNote>>(url, { params: { page }, signal }),
    );
    return data;
  },

  // There is no request for one note: this searches the list that `doPagedCall` gathers, and
  // returns undefined when no note has the id.
  async findById(patientId: string, noteId: string): Promise<PatientNote | undefined> {
    const notes = await doPagedCall(page => PatientNoteAPI.findAll(patientId, page));
    return notes.find(({ resourceId }) => resourceId === noteId);
  },

  create: (patientId: string, note: PatientNoteRequest): Promise<unknown> =>
    writeOnline<unknown>({ method: RequestMethod.POST, url: listPath(patientId), body: note }, undefined, {
      async findStored(_, since) {
        const { content } = (await PatientNoteAPI.findAll(patientId, 1)).page;
        // Registered strictly after `since`, so that an older note with the same contents isn't
        // taken for this one. An unreadable date gives NaN, which fails the comparison, so such a
        // note isn't matched.
        return content.find(stored => Date.parse(stored.registrationDate) > since && containsAll(stored, note));
      },
    }),

  update: (patientId: string, note: PatientNote): Promise<unknown> =>
    writeOnline({ method: RequestMethod.PUT, url: notePath(patientId, note.resourceId), body: note }),

  // Unlike the other two writes, this one has its answer checked by `requireOutcome`.
  delete: (patientId: string, noteId: string): Promise<ActionResponse> =>
    writeOnline<ActionResponse>({ method: RequestMethod.DELETE, url: notePath(patientId, noteId) }, requireOutcome),
};
