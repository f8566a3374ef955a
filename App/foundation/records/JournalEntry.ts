import type { ConditionType } from '#/foundation/codes/ConditionType';
import type { DocumentType } from '#/foundation/codes/DocumentType';
import type { JournalEntryType } from '#/foundation/codes/JournalEntryType';
import type { ObservationSet } from '#/foundation/codes/ObservationSet';
import type { Attachment } from './Document';
import type { PractitionerRole } from './PractitionerRole';
import type { StatusReasonCode } from './StatusReasonCode';

/** The next start date that the server gives when nothing older exists. */
export const JOURNAL_END_DATE = '-999999999-01-01';

export interface JournalEntryProperties {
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
  /** May be a label and a value with ":" between them. */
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

/** A line of a wound's journal; at least one of its two entries is present. */
export interface WoundJournalEntry {
  id: string;
  photo?: JournalEntry;
  observations?: JournalEntry;
}
