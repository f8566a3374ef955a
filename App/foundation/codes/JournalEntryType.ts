export const JournalEntryType = {
  ENCOUNTER: 'ENCOUNTER',
  OBSERVATION: 'OBSERVATION',
  DOCUMENT: 'DOCUMENT',
  PROCEDURE: 'PROCEDURE',
  INTERVENTION: 'INTERVENTION',
  QUESTIONNAIRE_RESPONSE: 'QUESTIONNAIRE_RESPONSE',
  CONDITION: 'CONDITION',
} as const;
export type JournalEntryType = (typeof JournalEntryType)[keyof typeof JournalEntryType];

/** The journal only shows top-level entries of these types. */
export const ALLOWED_JOURNAL_ENTRY_TYPES: JournalEntryType[] = [
  JournalEntryType.ENCOUNTER,
  JournalEntryType.DOCUMENT,
  JournalEntryType.PROCEDURE,
  JournalEntryType.OBSERVATION,
  JournalEntryType.CONDITION,
  JournalEntryType.INTERVENTION,
];
