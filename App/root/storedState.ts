import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import type { StoredSlices } from '#/core/store/stateStorage';
import { storedObservations, type StoredObservations } from '#/data/observation/storedObservations';
import { completeQueue } from '#/data/outbox/completeQueue';
import type { FailedQueueEntry, QueueObject, UnsentFile } from '#/data/outbox/queueObject';
import type { RecordChange } from '#/data/outbox/syncActions';
import { reminderPersistTransformer, type StoredReminders } from '#/data/reminder/reminderPersistTransformer';
import type { Visit } from '#/foundation/records/Visit';
import {
  completeInterventionRequests,
  completeObservations,
  completePatients,
  completeVisits,
} from '#/foundation/util/completeRecords';
import { MapUtil } from '#/foundation/util/MapUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { createMigrate } from './createMigrate';
import { MIGRATION_VERSION, persistMigrations } from './migrations';

type Stored = Record<string, unknown>;

/** Records that get a row of their own, so that a change writes one of them and not the whole list. */
export const RECORD_PATHS = {
  contactPerson: [['contactPersonMap', '*']],
  heldQueues: [['queues', '*']],
  observation: [['patientObservations', '*']],
  patient: [['patients', '*']],
  sync: [
    ['queue', '*'],
    ['sending', '*'],
    ['unsentFiles', '*'],
    ['failedQueueEntries', '*'],
  ],
  user: [['userProfile']],
  visit: [['drafts', '*', 'form', 'record']],
  workList: [['workList', 'list', '*', 'visits', '*']],
};

const VERSION_RECORD = { version: MIGRATION_VERSION, rehydrated: true };

/** Selects the records of one kind by a field that only this kind has. */
const pick = <Kind extends object>(records: unknown[], field: keyof Kind) =>
  (records as Kind[]).filter(record => record[field]);

/** Rebuilds a slice from its records when its own row is damaged. Other slices start anew and are loaded again. */
export const REBUILT_SLICES = {
  _persist: () => VERSION_RECORD,
  contactPerson: (contactPersonMap: unknown[]) => ({ contactPersonMap }),
  heldQueues: (queues: unknown[]) => ({ queues }),
  observation: (patientObservations: unknown[]) => ({ patientObservations }),
  patient: (patients: unknown[]) => ({ patients }),
  sync: (records: unknown[]) => ({
    // By time: a change that was edited later has a later row than those added after it.
    queue: pick<QueueObject>(records, 'action').sort(
      (a, b) => Number(a.timestamp > b.timestamp) - Number(a.timestamp < b.timestamp),
    ),
    failedQueueEntries: pick<FailedQueueEntry>(records, 'queueObject').filter(entry => 'timestamp' in entry),
    sending: pick<RecordChange>(records, 'queueObject').filter(change => !('timestamp' in change)),
    unsentFiles: pick<UnsentFile>(records, 'attachment'),
  }),
  // The nurse is still signed in: without `isPinCodeActive`, anybody could choose a new PIN. The profile tells whose
  // unsent changes these are.
  user: ([userProfile]: unknown[]) => ({ isPinCodeActive: true, userProfile }),
  workList: (visits: unknown[]) => {
    const days = MapUtil.groupBy(visits as Visit[], ({ date }) => date);
    return { workList: { list: [...days].map(([date, ofDay]) => ({ date, visits: ofDay })) } };
  },
};

const NOT_STORED = new Set<string>([
  'eid',
  'connection',
  'app',
  'eidStub',
  'patientPhotoBlobService',
  'visitService',
] satisfies (keyof RootState)[]);

/** Unchanged reminders stay the same object, so that they aren't written again. */
const selectStoredReminders = createSelector([(state: RootState) => state.reminder], reminderPersistTransformer.in);

const selectStoredObservations = createSelector([(state: RootState) => state.observation], storedObservations.in);

export const toStoredState = (state: RootState): Stored => ({
  ...Object.fromEntries(Object.entries(state).filter(([name]) => !NOT_STORED.has(name))),
  reminder: selectStoredReminders(state),
  observation: selectStoredObservations(state),
  _persist: VERSION_RECORD,
});

interface StoredState extends Partial<Omit<RootState, 'reminder' | 'observation'>> {
  reminder?: StoredReminders;
  observation?: StoredObservations;
}

const migrate = createMigrate(persistMigrations);

type Restorers = { [Name in keyof StoredState]?: (slice: NonNullable<StoredState[Name]>) => RootState[Name] };

/**
 * Locks the app, and resets what was in progress when it was killed. Missing fields of stored records are filled in;
 * complete records stay the same objects.
 */
const restorers: Restorers = {
  auth: auth => ({ ...auth, locked: true }),
  interventionRequest: slice => ({
    ...slice,
    interventionRequests: completeInterventionRequests(slice.interventionRequests),
  }),
  observation: stored => {
    const { patientObservations, ...rest } = storedObservations.out(stored);
    return {
      ...rest,
      patientObservations: patientObservations.map(entry => {
        const observations = completeObservations(entry.observations);
        return observations === entry.observations ? entry : { ...entry, observations };
      }),
    };
  },
  patient: patient => ({
    ...patient,
    patients: completePatients(patient.patients),
    photoUploadInProgress: undefined,
  }),
  reminder: reminderPersistTransformer.out,
  // What the server left out stays absent: it doesn't get its value for a new phone.
  tenantInfo: ({ operationMode, featureFlags, tenantName }) => ({ operationMode, featureFlags, tenantName }),
  // A record that isn't a change could never be sent and would block the queue.
  sync: sync =>
    completeQueue({
      ...sync,
      queue: pick<QueueObject>(sync.queue ?? [], 'action'),
      failedQueueEntries: pick<FailedQueueEntry>(sync.failedQueueEntries ?? [], 'queueObject'),
    }),
  // Earlier versions stored an empty list when the rights could not be loaded.
  user: user => (user.userPermissions?.length ? user : { ...user, userPermissions: undefined }),
  // No visit is open at the start.
  visit: ({ drafts }) => ({ drafts: drafts ?? {} }),
  workList: slice => ({
    ...slice,
    workList: {
      ...slice.workList,
      list: (slice.workList?.list ?? []).map(day => ({ ...day, visits: completeVisits(day.visits) })),
    },
  }),
};

function restoreSlice(name: string, slice: unknown): unknown {
  try {
    return (restorers as Record<string, ((slice: unknown) => unknown) | undefined>)[name]?.(slice) ?? slice;
  } catch (error) {
    // Only the name: the message may quote patients' data.
    console.error(`[StoredState] The slice ${name} can't be restored`, error instanceof Error ? error.name : '');
    return undefined;
  }
}

const dropDraftsWithoutVisit = ({ visit, workList, ...others }: Partial<RootState>): Partial<RootState> => ({
  ...others,
  workList,
  visit: visit && {
    ...visit,
    drafts: Object.fromEntries(
      Object.entries(visit.drafts).filter(
        ([id, { savedAs = id }]) => workList && VisitUtil.containsVisit(workList.workList, { resourceId: savedAs }),
      ),
    ),
  },
});

/** After a loss, the next sync loads everything, also the visits that the drafts belong to. */
const forceFullSync = ({ sync, ...others }: Partial<RootState>): Partial<RootState> => ({
  ...others,
  sync: sync && { ...sync, lastSuccessfulSync: undefined },
});

/** Migrates and restores the stored state. A slice that can't be used is left out. */
export function fromStoredState(stored: StoredSlices): { state: Partial<RootState>; isComplete: boolean } {
  const entries = Object.entries(migrate(stored.slices, MIGRATION_VERSION))
    .filter(([, slice]) => slice !== undefined)
    .map(([name, slice]) => [name, restoreSlice(name, slice)] as const);
  const state = Object.fromEntries(entries) as Partial<RootState>;
  const isComplete = stored.isComplete && entries.every(([, slice]) => slice !== undefined);
  return { state: isComplete ? dropDraftsWithoutVisit(state) : forceFullSync(state), isComplete };
}
