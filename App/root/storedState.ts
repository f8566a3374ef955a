import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import { storedObservations, type StoredObservations } from '#/data/observation/storedObservations';
import { completeQueue } from '#/data/outbox/completeQueue';
import { reminderPersistTransformer, type StoredReminders } from '#/data/reminder/reminderPersistTransformer';
import type { VisitState } from '#/data/workList/visitSlice';
import type { WorkListState } from '#/data/workList/workListSlice';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { createMigrate } from './createMigrate';
import { MIGRATION_VERSION, persistMigrations } from './migrations';

type Stored = Record<string, unknown>;

/** Records that get a row of their own, so that a change writes one of them and not the whole list. */
export const RECORD_PATHS = {
  contactPerson: [['contactPersonMap', '*']],
  observation: [['patientObservations', '*']],
  patient: [['patients', '*']],
  sync: [['queue', '*']],
  visit: [['drafts', '*', 'form', 'record']],
  workList: [['workList', 'list', '*', 'visits', '*']],
};

const NOT_STORED = new Set<string>([
  'eid',
  'connection',
  'app',
  'eidStub',
  'patientPhotoBlobService',
  'visitService',
] satisfies (keyof RootState)[]);

const VERSION_RECORD = { version: MIGRATION_VERSION, rehydrated: true };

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

/** Without those of visits that can't be opened any more. None is open at the start. */
const findUsableDrafts = (drafts: VisitState['drafts'], workList?: WorkListState): VisitState['drafts'] =>
  Object.fromEntries(
    Object.entries(drafts).filter(([id]) => workList && WorkListUtil.getVisitById(workList.workList, id)),
  );

/**
 * The state that an earlier run left, this version's or an older one's, as this run goes on with it: what a killed app
 * was in the middle of isn't going on any more, and it always starts locked.
 */
export function fromStoredState(stored: Stored): Partial<RootState> {
  const state: StoredState = migrate(stored, MIGRATION_VERSION);
  const { auth, observation, patient, reminder, sync, user, visit, workList, ...others } = state;
  return {
    ...others,
    ...(auth && { auth: { ...auth, locked: true } }),
    ...(observation && { observation: storedObservations.out(observation) }),
    ...(patient && { patient: { ...patient, photoUploadInProgress: undefined } }),
    ...(reminder && { reminder: reminderPersistTransformer.out(reminder) }),
    ...(sync && { sync: completeQueue(sync) }),
    // Earlier versions stored an empty list when the rights could not be loaded.
    ...(user && { user: user.userPermissions?.length ? user : { ...user, userPermissions: undefined } }),
    ...(visit?.drafts && {
      visit: { drafts: findUsableDrafts(visit.drafts, workList), openCamera: visit.openCamera },
    }),
    ...(workList && { workList: { ...workList, mergingVisits: undefined } }),
  };
}
