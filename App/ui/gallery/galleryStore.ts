/*
 * Builds a Redux store in which `connection` is the only slice that can change. The other slices
 * return a constant, so actions that samples dispatch leave them as they are. The sample patient
 * and the reminder are tied together by one id.
 */
import { configureStore } from '@reduxjs/toolkit';

import { connectionReducer } from '#/core/connection/connectionSlice';
import { FeatureFlags } from '#/core/tenant/FeatureFlags';
import { EidReader } from '#/foundation/codes/EidReader';
import { ReminderPriority } from '#/foundation/codes/ReminderPriority';
import { DateFormatter } from '#/foundation/util/DateFormatter';

/**
 * Used both as the id of the patient record and as the key of the reminder map, which must stay
 * equal for the reminder to belong to this patient.
 */
export const SAMPLE_PATIENT_ID = 'patient';

/**
 * The first six digits of `ssin` repeat the birth date: 1943-02-11 gives 430211.
 */
const samplePatient = {
  resourceId: SAMPLE_PATIENT_ID,
  firstName: 'Godelieve',
  lastName: 'Vandenbroucke',
  birthDate: '1943-02-11',
  ssin: '43021100157',
  gender: 'female',
};

/**
 * Makes a reducer that ignores its arguments and returns the same object each time, so selectors
 * keep getting the same reference. The dates below are therefore computed once, when the store is
 * created.
 */
const always =
  <State>(state: State) =>
  () =>
    state;

/** Contains only the state that shared components read. Whether they are online depends on `connection` alone. */
export const createGalleryStore = () =>
  configureStore({
    reducer: {
      app: always({}),
      auth: always({ shouldRefreshAccessToken: false }),
      config: always({ eidReader: EidReader.BLE }),
      connection: connectionReducer,
      eid: always({ isReaderConnected: true }),
      keptForms: always({ forms: [] }),
      observationTemplates: always({ templatesSyncDate: DateFormatter.formatToInternationalDate() }),
      patient: always({ patients: [samplePatient] }),
      referenceData: always({}),
      reminder: always({ reminders: new Map([[SAMPLE_PATIENT_ID, [{ priority: ReminderPriority.STAT }]]]) }),
      sync: always({ queue: [], sending: [], lastSuccessfulSync: DateFormatter.formatIsoNow() }),
      tenantInfo: always({ featureFlags: [FeatureFlags.REMINDERS] }),
      user: always({
        userProfile: { practitionerRole: { resourceId: 'role', practitioner: { resourceId: 'nurse' } } },
      }),
      visit: always({ drafts: {} }),
      workList: always({ workList: { list: [] } }),
    },
    preloadedState: { connection: { connected: true } },
    // Thunks get a `whenStored` that has already resolved, so awaiting it doesn't hold them up.
    middleware: getDefaultMiddleware =>
      getDefaultMiddleware({ thunk: { extraArgument: { whenStored: () => Promise.resolve() } } }),
  });
