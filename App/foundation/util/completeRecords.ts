import { sha1 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { VisitExceptions } from '#/foundation/codes/VisitExceptions';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';

type IncomingPatient = Pick<Patient, 'resourceId' | 'firstName' | 'lastName'> & Partial<Patient>;
type IncomingVisit = Pick<Visit, 'resourceId' | 'interventions' | 'exceptionalEventType'> & {
  patient: IncomingPatient;
};

const report = (kind: string, resourceId?: string) =>
  console.error(`[completeRecords] ${kind} ${resourceId ?? 'without id'} can't be shown`);

/** Returns the same object when nothing is missing, because changed ones are rendered and persisted again. */
function fill<Item extends object>(item: Item, defaults: Partial<Item>): Item {
  const names = (Object.keys(defaults) as (keyof Item)[]).filter(name => item[name] == null);
  return names.length > 0 ? { ...item, ...Object.fromEntries(names.map(name => [name, defaults[name]])) } : item;
}

/** Returns the same array when nothing changes. */
function mapList<Item>(
  list: Item[] | null | undefined,
  complete: (item: Item, index: number) => Item | undefined,
): Item[] {
  const completed = (list ?? []).map(complete);
  return list && completed.every((item, index) => item != null && item === list[index])
    ? list
    : completed.filter(item => item != null);
}

export const completePatient = <Item extends IncomingPatient>(patient: Item): Item =>
  fill(patient, { firstName: '', lastName: '', addressList: [] } as unknown as Partial<Item>);

/**
 * Returns an id for a care act that came without one. It is the same at each reading, since the nurse's changes and the
 * photos of a wound refer to it.
 */
function createInterventionId({ resourceId, interventions }: IncomingVisit, index: number): string {
  const code = interventions[index]?.code.code;
  const position = interventions.slice(0, index).filter(before => before?.code?.code === code).length;
  const digits = bytesToHex(sha1(utf8ToBytes([resourceId, code, position].join('/'))));
  // The form of an id that was made from a name.
  return digits.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12}).*/, '$1-$2-5$3-a$4-$5');
}

/**
 * Returns undefined for a visit without a patient, which can't be shown. Removes interventions without a code, and gives
 * each of the others an id.
 */
export function completeVisit<Item extends IncomingVisit>(visit: Item): Item | undefined {
  if (!visit?.patient) {
    report('Visit', visit?.resourceId);
    return undefined;
  }
  const patient = completePatient(visit.patient);
  const interventions = mapList(visit.interventions, (intervention, index) => {
    if (!intervention?.code?.code) {
      report('Intervention', intervention?.resourceId);
      return undefined;
    }
    return intervention.resourceId ? intervention : { ...intervention, resourceId: createInterventionId(visit, index) };
  });
  const complete = fill(visit, { exceptionalEventType: VisitExceptions.NONE } as Partial<Item>);
  return patient === visit.patient && interventions === visit.interventions
    ? complete
    : { ...complete, patient, interventions };
}

/*
 * For records from the server or from storage: a missing field that every screen relies on would crash the app. Missing
 * arrays are added; records that can't be shown are removed and logged by id.
 */

export const completeVisits = <Item extends IncomingVisit>(visits?: Item[] | null): Item[] =>
  mapList(visits, completeVisit);

export const completePatients = (patients?: Patient[] | null): Patient[] =>
  mapList(patients, patient => patient && completePatient(patient));

export const completeObservations = (observations?: Observation[] | null): Observation[] =>
  mapList(observations, observation => observation && fill(observation, { code: [] }));

export const completeInterventionRequests = (requests?: InterventionRequest[] | null): InterventionRequest[] =>
  mapList(requests, request => {
    if (request?.code?.code) {
      return request;
    }
    report('Intervention request', request?.resourceId);
    return undefined;
  });

/** Also completes nested entries. */
export const completeJournalEntries = (entries?: JournalEntry[] | null): JournalEntry[] =>
  mapList(
    entries,
    entry =>
      entry && {
        ...entry,
        executor: entry.executor?.practitioner ? entry.executor : undefined,
        typeProperties: entry.typeProperties ?? {},
        journalEntries: completeJournalEntries(entry.journalEntries),
      },
  );
