import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';

type IncomingPatient = Pick<Patient, 'resourceId' | 'firstName' | 'lastName'> & Partial<Patient>;
type IncomingVisit = Pick<Visit, 'resourceId' | 'interventions'> & { patient: IncomingPatient };

const report = (kind: string, resourceId?: string) =>
  console.error(`[CompleteRecords] ${kind} ${resourceId ?? 'without id'} can't be shown`);

/** The record itself when it lacks nothing: only changed ones are drawn again and written to the disk. */
function fill<Item extends object>(item: Item, defaults: Partial<Item>): Item {
  const names = (Object.keys(defaults) as (keyof Item)[]).filter(name => item[name] == null);
  return names.length > 0 ? { ...item, ...Object.fromEntries(names.map(name => [name, defaults[name]])) } : item;
}

/** The very list when nothing in it changes. */
function mapList<Item>(list: Item[] | null | undefined, complete: (item: Item) => Item | undefined): Item[] {
  const completed = (list ?? []).map(complete);
  return list && completed.every((item, index) => item != null && item === list[index])
    ? list
    : completed.filter(item => item != null);
}

export const completePatient = <Item extends IncomingPatient>(patient: Item): Item =>
  fill(patient, { firstName: '', lastName: '', addressList: [] } as unknown as Partial<Item>);

/** Nothing when it can't be shown: a visit to nobody. An act without a code says nothing, and leaves its visit. */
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
  return patient === visit.patient && interventions === visit.interventions
    ? visit
    : { ...visit, patient, interventions };
}

/*
 * For lists of records as they come from the server or from the disk, where one that lacks what every screen counts on
 * would take all screens down. Absent lists are filled in; what can't be shown is left out and logged by its id.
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

/** With all that was recorded within them. */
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
