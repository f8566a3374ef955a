import { getApi } from '#/core/http/clients';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import type { Patient } from '#/foundation/records/Patient';
import { completeJournalEntries } from '#/foundation/util/completeRecords';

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

/** What the server leaves out is empty: the worklist asks too, and must not fall over it. */
type Answer<Data> = Partial<Data> | undefined;

export const HandoverAPI = {
  /** For a day, "yyyy-MM-dd". An empty list means that there is no handover. */
  async findHandoverPatients(date: string, signal?: AbortSignal): Promise<HandoverPatients> {
    const { data } = await getApi().get<Answer<HandoverPatients>>('/handover/patients', { params: { date }, signal });
    return { patients: data?.patients ?? [] };
  },

  async findHandover(date: string, signal?: AbortSignal): Promise<Handover> {
    const { data } = await getApi().get<Answer<Handover>>('/handover', { params: { date }, headers, signal });
    return {
      handoverEntries: (data?.handoverEntries ?? []).map(entry => ({
        ...entry,
        journalEntries: completeJournalEntries(entry.journalEntries),
      })),
    };
  },
};
