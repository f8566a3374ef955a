import { getApi } from '#/core/http/clients';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import type { Patient } from '#/foundation/records/Patient';

/** Of whom a colleague has something to hand over. */
export interface HandoverPatients {
  patients: Pick<Patient, 'resourceId'>[];
}

export interface HandoverEntry {
  patient: Pick<Patient, 'resourceId' | 'firstName' | 'lastName' | 'birthDate'>;
  /** Of that day only. */
  journalEntries: JournalEntry[];
}

export interface Handover {
  handoverEntries: HandoverEntry[];
}

const headers = { 'X-API-Version': '2' };

export const HandoverAPI = {
  /** For a day, "yyyy-MM-dd". An empty list means that there is no handover. */
  findHandoverPatients: async (date: string, signal?: AbortSignal): Promise<HandoverPatients> =>
    (await getApi().get<HandoverPatients>('/handover/patients', { params: { date }, signal })).data,

  findHandover: async (date: string, signal?: AbortSignal): Promise<Handover> =>
    (await getApi().get<Handover>('/handover', { params: { date }, headers, signal })).data,
};
