/*
 * Builds a patient's journal from visits, observations, documents and conditions, and cuts it into
 * pages. `journalOf` first turns the records into parts that remember their visit and care act.
 * `encounter` then nests the parts of a visit below it or below one of its acts, and parts without
 * a listed visit stand on their own. The result is sorted newest first, an order that
 * `journalPage` depends on.
 */
import type { VisitExceptions } from '../App/foundation/codes/VisitExceptions.ts';
import type { JournalEntry, JournalPage } from '../App/foundation/records/JournalEntry.ts';
import type { Observation } from '../App/foundation/records/Observation.ts';
import type { Call } from './Call.ts';
import { CONDITIONS, DOCUMENTS, NURSE_CONDITIONS, OBSERVATIONS, VISITS, WOUND_CONDITIONS } from './kinds.ts';
import type { DocumentRecord } from './kinds.ts';
import { inLanguage } from './inLanguage.ts';
import { observationText } from './recordText.ts';
import { addDays } from './Clock.ts';
import type { Stored } from './Store.ts';
import type { Texts } from './Texts.ts';
import { visitView } from './visitView.ts';
import type { SentVisit } from './visitView.ts';

/** Tells the app that there are no older entries. */
const NO_OLDER_ENTRIES = '-999999999-01-01';
/**
 * The least number of entries on a page, unless fewer are left; the rest of the last day comes on
 * top.
 */
const PAGE = 20;

const CARE_CONTACT: Texts = { nl: 'Bezoek', fr: 'Visite', en: 'Visit' };
const NOTE: Texts = { nl: 'Observatie bij bezoek', fr: 'Observation de visite', en: 'Visit observation' };
/**
 * An exceptional event that is not listed here adds no line to the visit.
 */
const EVENTS: Partial<Record<VisitExceptions, Texts>> = {
  HOSPITAL_DISCHARGE_BEFORE: {
    nl: 'Ziekenhuis: Ontslag voor het bezoek',
    fr: 'Hôpital : sortie avant la visite',
    en: 'Hospital discharge before visit',
  },
  HOSPITALIZED_AFTER_VISIT: {
    nl: 'Ziekenhuis: Opname na bezoek',
    fr: 'Hôpital : admission après la visite',
    en: 'Hospitalized after visit',
  },
  DECEASED: { nl: 'Overleden na bezoek', fr: 'Décédé après la visite', en: 'Patient deceased' },
  CARE_INSTITUTION: {
    nl: 'Verzorgingsinstelling: Opname na bezoek',
    fr: 'Établissement de soins : admission après la visite',
    en: 'Patient in care institution',
  },
};

/** A journal entry with the ids of its visit and care act. */
interface Part {
  /**
   * Only the entry is sent; the two ids serve to find its place in the journal.
   */
  entry: JournalEntry;
  visit?: string;
  intervention?: string;
}

/**
 * An observation tied to a care act counts as one about a wound, any other as a basic one. Without
 * a start date it sorts below everything dated.
 */
const observationPart = (call: Call, observation: Stored<Observation>): Part => ({
  visit: observation.visitResourceId,
  intervention: observation.interventionResourceId,
  entry: {
    id: observation.resourceId,
    type: 'OBSERVATION',
    title: observationText(observation, call.language),
    actionDate: observation.startDate ?? '',
    executor: observation.author,
    typeProperties: { observationSetType: observation.interventionResourceId ? 'WOUND' : 'BASIC' },
  },
});

/**
 * The visit is the reference that `saveVisitDocuments` sets on a document.
 */
const documentPart = (document: Stored<DocumentRecord>): Part => ({
  visit: document.encounterReferableItem?.reference,
  intervention: document.interventionResourceId,
  entry: {
    id: document.resourceId,
    type: 'DOCUMENT',
    title: document.title,
    actionDate: document.registrationDate ?? '',
    executor: document.author,
    typeProperties: {
      documentType: document.type,
      attachmentEntryProperties: document.attachment.map(({ fileId, fileName }) => ({ fileId, fileName })),
    },
  },
});

/**
 * Conditions are translated before their title is taken, because the entry keeps the plain text
 * without the code that a later translation would need. Their time is cut to midnight, so they
 * sort below the timed entries of the same day.
 */
function conditionParts(call: Call, patient: string): Part[] {
  const { store } = call;
  const kinds = [
    { conditionType: 'MEDICAL', conditions: store.all(CONDITIONS) },
    { conditionType: 'NURSE', conditions: store.all(NURSE_CONDITIONS) },
    { conditionType: 'WOUND', conditions: store.all(WOUND_CONDITIONS) },
  ] as const;
  return kinds.flatMap(({ conditionType, conditions }) =>
    conditions
      .filter(({ patientResourceId }) => patientResourceId === patient)
      .map(condition => inLanguage(condition, call.language))
      .map(condition => ({
        visit: condition.visitResourceId,
        entry: {
          id: condition.resourceId,
          type: 'CONDITION' as const,
          title: condition.description ?? condition.identification?.codeText ?? '',
          actionDate: `${(condition.registrationDate ?? condition.onsetDate ?? '').slice(0, 10)}T00:00:00`,
          executor: condition.author,
          typeProperties: { conditionType },
        },
      })),
  );
}

/**
 * Without `wound` the entry covers the whole visit. With it, only the acts for that wound and the
 * parts tied to them remain, and the visit's note and event are left out.
 */
function encounter(call: Call, visit: SentVisit, parts: readonly Part[], wound?: string): JournalEntry {
  const { patient, interventions, status, executor, note, statusReasonCodeText, statusReasonCodes } = visit;
  const entriesOf = (test: (part: Part) => boolean) => parts.filter(test).map(({ entry }) => entry);
  const acts = interventions.filter(({ woundConditionResourceId }) => !wound || woundConditionResourceId === wound);
  const isOfActs = ({ intervention }: Part) => acts.some(({ resourceId }) => resourceId === intervention);
  const wounds = call.store.all(WOUND_CONDITIONS).filter(each => each.patientResourceId === patient.resourceId);
  // Counts all wounds of the patient, not just those treated in this visit. With two or more, acts
  // name their wound and their documents move below them; with one, documents stay directly below
  // the visit.
  const hasSeveralWounds = !wound && wounds.length > 1;
  // The journal of a wound looks for photos in the visit itself; elsewhere they stand with their wound.
  const isBelowAct = (part: Part) => isOfActs(part) && (part.entry.type === 'OBSERVATION' || hasSeveralWounds);
  // A visit without an execution time falls back on its planned one, and without that on midnight:
  // a time of 08:30 gives T08:30:00 after the date. Acts and lines share this value.
  const actionDate = visit.executionDateTime ?? `${visit.date}T${visit.time ?? '00:00'}:00`;
  /** An entry for what is no record of its own. */
  const line = (id: string, title?: string): JournalEntry[] =>
    title ? [{ id: `${visit.resourceId}/${id}`, type: 'OBSERVATION', title, actionDate }] : [];
  const event = EVENTS[visit.exceptionalEventType]?.[call.language];
  return {
    id: visit.encounterResourceId ?? visit.resourceId,
    type: 'ENCOUNTER',
    title: CARE_CONTACT[call.language],
    actionDate,
    executor,
    typeProperties: {
      status: status === 'CANCELLED' ? 'cancelled' : 'completed',
      statusReasonCodeText,
      statusReasonCodes,
    },
    journalEntries: [
      ...(status === 'CANCELLED' ? [] : acts).map(act => {
        // An act without an id gets an empty one, since an entry needs a string.
        const { resourceId = '', code } = act;
        const treated = hasSeveralWounds ? act.woundConditionDescription : undefined;
        // The wound's name is put above the findings as a line of its own, but not when there are
        // no findings, as it would then stand alone.
        const findings = entriesOf(part => isBelowAct(part) && part.intervention === resourceId);
        return {
          id: resourceId,
          type: 'PROCEDURE' as const,
          title: [code.description, treated].filter(Boolean).join(' - '),
          actionDate,
          executor: act.executor ?? executor,
          typeProperties: { status: act.status === 'NOT_EXECUTED' ? 'not-done' : 'completed' },
          journalEntries: findings.length > 0 ? [...line(resourceId, treated), ...findings] : [],
        };
      }),
      ...(wound ? [] : [...line('note', note && `${NOTE[call.language]}: ${note}`), ...line('event', event)]),
      ...entriesOf(part => part.visit === visit.resourceId && !isBelowAct(part) && (!wound || isOfActs(part))),
    ],
  };
}

/** A patient's journal, newest first; with a wound, only the entries about it. */
export function journalOf(call: Call, patient: string, wound?: string): JournalEntry[] {
  const { store } = call;
  const isOwn = (record: { patientResourceId: string }) => record.patientResourceId === patient;
  const parts = [
    ...store
      .all(OBSERVATIONS)
      .filter(isOwn)
      .map(each => observationPart(call, each)),
    ...store.all(DOCUMENTS).filter(isOwn).map(documentPart),
    ...conditionParts(call, patient),
  ];
  // A planned visit has no entry yet. Anything already recorded for it is therefore treated below
  // like a part without a visit.
  const visits = store
    .all(VISITS)
    .filter(visit => visit.patient.resourceId === patient && visit.status !== 'PLANNED')
    .map(visit => visitView(call, visit));
  const visitIds = new Set(visits.map(({ resourceId }) => resourceId));
  // Parts without a visit end up under the key undefined, which no visit looks up.
  const partsOf = Map.groupBy(parts, ({ visit }) => visit);
  const isAboutWound = ({ interventions }: SentVisit) =>
    interventions.some(({ woundConditionResourceId }) => woundConditionResourceId === wound);
  // The dates are compared as text, which follows time because they run from year to second. On a
  // tie visits come before loose parts, as the sort is stable.
  return [
    ...visits
      .filter(visit => !wound || isAboutWound(visit))
      .map(visit => encounter(call, visit, partsOf.get(visit.resourceId) ?? [], wound)),
    ...(wound ? [] : parts.filter(({ visit }) => !visitIds.has(visit ?? '')).map(({ entry }) => entry)),
  ].sort((a, b) => b.actionDate.localeCompare(a.actionDate));
}

/** Each page ends with a whole day, because the next page is requested by date. */
export function journalPage(entries: readonly JournalEntry[], startDate: string): JournalPage {
  // The day after is the limit so that entries at any time on the start date itself are included.
  const older = entries.filter(({ actionDate }) => actionDate < addDays(startDate, 1));
  // The day of the twentieth entry. With fewer than twenty it is an empty string, which every date
  // passes, so all that is left goes on the page.
  const lastDay = older[PAGE - 1]?.actionDate.slice(0, 10) ?? '';
  const journalEntries = older.filter(({ actionDate }) => actionDate >= lastDay);
  // The page is the front part of `older`, so its length is the index of the first entry left
  // over. If entries 20 to 22 share a day, the page holds 22 and the next one starts on the day of
  // entry 23.
  return {
    journalEntries,
    nextStartDate: older[journalEntries.length]?.actionDate.slice(0, 10) ?? NO_OLDER_ENTRIES,
  };
}
