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
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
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

/** The records that have this field, by which one kind differs from the others of its slice. */
const pick = <Kind extends object>(records: unknown[], field: keyof Kind) =>
  (records as Kind[]).filter(record => field in record);

/** What a slice is whose own row is damaged. Others start anew, and the server fills them again. */
export const REBUILT_SLICES = {
  _persist: () => VERSION_RECORD,
  contactPerson: (contactPersonMap: unknown[]) => ({ contactPersonMap }),
  heldQueues: (queues: unknown[]) => ({ queues }),
  observation: (patientObservations: unknown[]) => ({ patientObservations }),
  patient: (patients: unknown[]) => ({ patients }),
  sync: (records: unknown[]) => ({
    // An entry that has changed since has a later row than those that came after it.
    queue: pick<QueueObject>(records, 'action').sort(
      (a, b) => Number(a.timestamp > b.timestamp) - Number(a.timestamp < b.timestamp),
    ),
    failedQueueEntries: pick<FailedQueueEntry>(records, 'queueObject').filter(entry => 'timestamp' in entry),
    sending: pick<RecordChange>(records, 'queueObject').filter(change => !('timestamp' in change)),
    unsentFiles: pick<UnsentFile>(records, 'attachment'),
  }),
  // She is still signed in: without a PIN to ask for, the app would let anybody choose one. The profile tells whose the
  // unsent changes are.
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

/** What of the state goes to the disk. */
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
 * What a killed app was in the middle of isn't going on any more, and it always starts locked. What records on the disk
 * may lack is filled in; complete ones stay the same objects.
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
  sync: completeQueue,
  // Earlier versions stored an empty list when the rights could not be loaded.
  user: user => (user.userPermissions?.length ? user : { ...user, userPermissions: undefined }),
  // No visit is open at the start.
  visit: ({ drafts, openCamera }) => ({ drafts: drafts ?? {}, openCamera }),
  workList: slice => ({
    ...slice,
    workList: {
      ...slice.workList,
      list: (slice.workList?.list ?? []).map(day => ({ ...day, visits: completeVisits(day.visits) })),
    },
    mergingVisits: undefined,
  }),
};

function restoreSlice(name: string, slice: unknown): unknown {
  try {
    return (restorers as Record<string, ((slice: unknown) => unknown) | undefined>)[name]?.(slice) ?? slice;
  } catch (error) {
    // Only the name: a message may quote what was stored.
    console.error(`[StoredState] The slice ${name} can't be restored`, error instanceof Error ? error.name : '');
    return undefined;
  }
}

/** Without those of visits that can't be opened any more. */
const dropUselessDrafts = ({ visit, workList, ...others }: Partial<RootState>): Partial<RootState> => ({
  ...others,
  workList,
  visit: visit && {
    ...visit,
    drafts: Object.fromEntries(
      Object.entries(visit.drafts).filter(([id]) => workList && WorkListUtil.getVisitById(workList.workList, id)),
    ),
  },
});

/** After a loss the phone has to read the whole day again, and drafts wait for the visits that come with it. */
const askForAll = ({ sync, ...others }: Partial<RootState>): Partial<RootState> => ({
  ...others,
  sync: sync && { ...sync, lastSuccessfulSync: undefined },
});

/**
 * The state that an earlier run left, this version's or an older one's, as this run goes on with it. A slice that can't
 * be used is left out.
 */
export function fromStoredState(stored: StoredSlices): { state: Partial<RootState>; isComplete: boolean } {
  const entries = Object.entries(migrate(stored.slices, MIGRATION_VERSION))
    .filter(([, slice]) => slice !== undefined)
    .map(([name, slice]) => [name, restoreSlice(name, slice)] as const);
  const state = Object.fromEntries(entries) as Partial<RootState>;
  const isComplete = stored.isComplete && entries.every(([, slice]) => slice !== undefined);
  return { state: isComplete ? dropUselessDrafts(state) : askForAll(state), isComplete };
}
