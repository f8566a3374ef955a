import type { ConditionType } from '#/foundation/codes/ConditionType';
import type { DocumentType } from '#/foundation/codes/DocumentType';
import type { JournalEntryType } from '#/foundation/codes/JournalEntryType';
import type { ObservationSet } from '#/foundation/codes/ObservationSet';
import type { Attachment } from './Document';
import type { PractitionerRole } from './PractitionerRole';
import type { StatusReasonCode } from './StatusReasonCode';

/** The server's `nextStartDate` when there are no older entries. */
export const JOURNAL_END_DATE = '-999999999-01-01';

interface JournalEntryProperties {
  /** "completed" or "not-done" of a procedure (absent counts as completed), "cancelled" of an encounter. */
  status?: string;
  statusReasonCodeText?: string;
  statusReasonCodes?: StatusReasonCode[];
  documentType?: DocumentType;
  attachmentEntryProperties?: Pick<Attachment, 'fileId' | 'fileName'>[];
  conditionType?: ConditionType;
  observationSetType?: ObservationSet;
}

export interface JournalEntry {
  id: string;
  type: JournalEntryType;
  /** Can be a label and a value, separated by ":". */
  title: string;
  actionDate: string;
  executor?: PractitionerRole;
  typeProperties?: JournalEntryProperties;
  /** What was done and recorded within this entry. */
  journalEntries?: JournalEntry[];
}

export interface JournalPage {
  journalEntries: JournalEntry[];
  /** Where the next, older page starts, or `JOURNAL_END_DATE`. */
  nextStartDate: string;
}

/** A row of a wound's journal, with a photo, observations or both. */
export interface WoundJournalEntry {
  id: string;
  photo?: JournalEntry;
  observations?: JournalEntry;
}
