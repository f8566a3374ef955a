/*
 * Tells a nurse's device which records it should hold, and sends their contents in batches. The
 * GET derives the device's visits and patients from the nurse's recent visits, then lets each
 * synced kind select its records and lists only their type, id and version. The POST takes such
 * entries, all of one kind, and returns the full records. Both work from the same table of kinds,
 * which ties each kind to the right it needs, its selection and its view.
 */
import type { Observation } from '../../App/foundation/records/Observation.ts';
import type { Call } from '../Call.ts';
import {
  CARE_TEAM_MEMBERS,
  INTERVENTION_REQUESTS,
  OBSERVATIONS,
  PATIENTS,
  RELATED_PERSONS,
  RESIDENCES,
  VISITS,
} from '../kinds.ts';
import { Refusal } from '../Refusal.ts';
import type { Right } from '../rights.ts';
import type { Route } from '../Route.ts';
import { listOf, record, text } from '../shapes.ts';
import type { Kind, Stored } from '../Store.ts';
import { requestView, visitView } from '../visitView.ts';

const BATCH = 25;

interface SyncEntry {
  resourceType: string;
  resourceId: string;
  version: number;
}

/** The visits on a nurse's device, and their patients. */
interface DeviceRecords {
  visits: ReadonlySet<string>;
  patients: ReadonlySet<string>;
}

/** Describes a kind of record that devices keep. */
const synced = <T extends object>(
  kind: Kind<T>,
  right: Right,
  select: (records: Stored<T>[], device: DeviceRecords) => Stored<T>[],
  /** Shows the record as its own GET does. */
  view: (call: Call, record: Stored<T>) => object = (_, record) => record,
) => ({
  resourceType: kind.name,
  right,
  entries: (call: Call, device: DeviceRecords): SyncEntry[] =>
    select(call.store.all(kind), device).map(({ resourceId, version }) => ({
      resourceType: kind.name,
      resourceId,
      version,
    })),
  // Stays undefined for an unknown id, which the POST route turns into a NOT_FOUND entry.
  find: (call: Call, id: string): object | undefined => {
    const record = call.store.find(kind, id);
    return record && view(call, record);
  },
});

const ofStoredPatients = <T extends { patientResourceId: string }>(records: T[], { patients }: DeviceRecords): T[] =>
  records.filter(record => patients.has(record.patientResourceId));

/** Returns each patient's newest observation of each code, and all those made on a visit on the device. */
function selectObservations(observations: Stored<Observation>[], device: DeviceRecords): Stored<Observation>[] {
  const own = ofStoredPatients(observations, device);
  const latest = new Map<string, Stored<Observation>>();
  for (const observation of own) {
    // Only the first code counts. Observations of one patient that have no code share a single
    // key, so they compete for one place.
    const key = `${observation.patientResourceId} ${observation.code[0]?.code}`;
    // The date-times compare as text, so 2026-02-01T08:00:00 replaces 2026-01-01T08:00:00. On a
    // tie the later one in the list wins, and one without a start date loses to any that has one.
    if ((observation.startDate ?? '') >= (latest.get(key)?.startDate ?? '')) {
      latest.set(key, observation);
    }
  }
  const newest = new Set(latest.values());
  // Filtering the original list keeps its order, and lists an observation once even if it is both
  // the newest and made on one of the visits.
  return own.filter(each => newest.has(each) || device.visits.has(each.visitResourceId ?? ''));
}

/**
 * The GET lists the kinds in this order.
 */
const SYNCED_KINDS = [
  synced(PATIENTS, 'PATIENT READ', (patients, device) => patients.filter(each => device.patients.has(each.resourceId))),
  synced(
    VISITS,
    'VISIT READ',
    (visits, device) => visits.filter(each => device.visits.has(each.resourceId)),
    visitView,
  ),
  synced(RELATED_PERSONS, 'RELATEDPERSON READ', ofStoredPatients),
  synced(CARE_TEAM_MEMBERS, 'CARETEAMMEMBER READ', ofStoredPatients),
  synced(RESIDENCES, 'RESIDENCE READ', ofStoredPatients),
  synced(OBSERVATIONS, 'OBSERVATION READ', selectObservations),
  synced(
    INTERVENTION_REQUESTS,
    'PRESCRIPTION READ',
    (requests, device) => ofStoredPatients(requests, device).filter(({ status }) => status === 'ACTIVE'),
    requestView,
  ),
];

function findDeviceRecords(call: Call): DeviceRecords {
  // Both days are included: on the 10th, the visits of the 7th up to the 11th count.
  const [first, last] = [call.clock.day(-3), call.clock.day(1)];
  const visits = call.store
    .all(VISITS)
    .filter(({ executor, date }) => executor?.resourceId === call.person.roleId && first <= date && date <= last);
  return {
    visits: new Set(visits.map(({ resourceId }) => resourceId)),
    patients: new Set(visits.map(({ patient }) => patient.resourceId)),
  };
}

export const syncRoutes: Route[] = [
  {
    method: 'GET',
    path: '/api/sync',
    answer: call => {
      const device = findDeviceRecords(call);
      // Kinds that the user may not read are left out without an error, whereas the POST below
      // refuses them.
      return SYNCED_KINDS.filter(({ right }) => call.may(right)).flatMap(({ entries }) => entries(call, device));
    },
  },
  {
    method: 'POST',
    path: '/api/sync',
    answer: call => {
      const wanted = call.body<SyncEntry[]>(listOf(record({ resourceType: text, resourceId: text })));
      const [first] = wanted;
      const kind = SYNCED_KINDS.find(({ resourceType }) => resourceType === first?.resourceType);
      // An empty batch has no first entry, so no kind is found and it is refused too. As every
      // entry must match the first one's kind, the single check of that kind's right covers the
      // whole batch.
      if (!kind || wanted.length > BATCH || wanted.some(({ resourceType }) => resourceType !== kind.resourceType)) {
        throw new Refusal('INVALID', `A batch holds up to ${BATCH} entries of one known kind.`);
      }
      call.requireRight(kind.right);
      // A record that is gone gets an error entry in its own place, so one missing record doesn't
      // fail the others.
      return call.paged(
        wanted.map(
          ({ resourceType, resourceId }) =>
            kind.find(call, resourceId) ?? { resourceType, resourceId, errorType: 'NOT_FOUND' },
        ),
      );
    },
  },
];
