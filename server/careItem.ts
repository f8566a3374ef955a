import type { PatientRecordItem } from '../App/foundation/records/PatientRecordItem.ts';
import type { Call } from './Call.ts';
import { PRACTITIONER_ROLES } from './kinds.ts';

type Head = 'registrationDate' | 'description' | 'language' | 'author' | 'owner' | 'confidentiality';

/**
 * Adds the fields without which the app can't save a later edit of a record. `registrationDate` has no time, except for
 * observations and documents, which set it themselves.
 */
export function careItem<T extends Partial<Pick<PatientRecordItem, Head>>>(sent: T, call: Call) {
  const { identification } = sent as { identification?: { codeText?: string } };
  const author = sent.author ?? call.getRecord(PRACTITIONER_ROLES, call.person.roleId);
  return {
    ...sent,
    registrationDate: sent.registrationDate || call.clock.today(),
    // The app shows `description`, but edits `identification`.
    description: identification?.codeText || sent.description || undefined,
    language: sent.language || author.practitioner.language || call.language,
    author,
    owner: sent.owner ?? author,
    confidentiality: sent.confidentiality ?? ('C6' as const),
  };
}
