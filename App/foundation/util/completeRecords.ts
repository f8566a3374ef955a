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
function mapList<Item>(list: Item[] | null | undefined, complete: (item: Item) => Item | undefined): Item[] {
  const completed = (list ?? []).map(complete);
  return list && completed.every((item, index) => item != null && item === list[index])
    ? list
    : completed.filter(item => item != null);
}

export const completePatient = <Item extends IncomingPatient>(patient: Item): Item =>
  fill(patient, { firstName: '', lastName: '', addressList: [] } as unknown as Partial<Item>);

/** Returns undefined for a visit without a patient, which can't be shown. Removes interventions without a code. */
export function completeVisit<Item extends IncomingVisit>(visit: Item): Item | undefined {
  if (!visit?.patient) {
    report('Visit', visit?.resourceId);
    return undefined;
  }
  const patient = completePatient(visit.patient);
  const interventions = mapList(visit.interventions, intervention => {
    if (intervention?.code?.code) {
      return intervention;
    }
    report('Intervention', intervention?.resourceId);
    return undefined;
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
