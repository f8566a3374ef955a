import { getApi } from '#/core/http/clients';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import type { Patient } from '#/foundation/records/Patient';
import { completeJournalEntries } from '#/foundation/util/completeRecords';

/** The patients about whom a colleague has left something for the next nurse. */
export interface HandoverPatients {
  patients: Pick<Patient, 'resourceId'>[];
}

export interface HandoverEntry {
  patient: Pick<Patient, 'resourceId' | 'firstName' | 'lastName' | 'birthDate'>;
  /** Only entries of that day. */
  journalEntries: JournalEntry[];
}

export interface Handover {
  handoverEntries: HandoverEntry[];
}

const headers = { 'X-API-Version': '2' };

/** The server leaves out empty lists. */
type Answer<Data> = Partial<Data> | undefined;

export const HandoverAPI = {
  /** `date` is "yyyy-MM-dd". Returns an empty list when there is no handover. */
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
