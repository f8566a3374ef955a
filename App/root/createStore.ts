import {
  combineReducers,
  configureStore,
  createListenerMiddleware,
  type Reducer,
  type Store,
  type UnknownAction,
} from '@reduxjs/toolkit';
import { enableMapSet } from 'immer';
import {
  createTransform,
  getStoredState,
  persistReducer,
  persistStore,
  type PersistConfig,
  type PersistedState,
} from 'redux-persist';
import { setupDocumentListeners } from '#/data/document/documentListeners';
import { completeQueue } from '#/data/outbox/completeQueue';
import { addToQueue } from '#/data/outbox/syncActions';
import { setupSyncListeners } from '#/data/outbox/syncListeners';
import { reminderPersistTransformer } from '#/data/reminder/reminderPersistTransformer';
import type { StateDatabase } from '#/device/stateDatabase.types';
import { endSignIn, renewAfterUnauthorized } from '#/core/auth/refreshTokensOnce';
import { setUnauthorizedHandling } from '#/core/http/ApiSettings';
import { setupBannerListeners } from '#/startup/bannerListeners';
import { setupCacheListeners } from '#/startup/cacheListeners';
import { setupConnectionListeners } from '#/startup/connectionListeners';
import { setupHeldQueueListeners } from '#/startup/heldQueueListeners';
import { setupSignInListeners } from '#/startup/signInListeners';
import { setupUserListeners } from '#/startup/userListeners';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import type { StartAppListening } from '#/core/store/startAppListening';
import { createStateStorage } from '#/core/store/stateStorage';
import type { StoreServices } from '#/core/store/StoreServices';
import { createMigrate } from './createMigrate';
import { importLegacyState, removeLegacyState } from './importLegacyState';
import { MIGRATION_VERSION, persistMigrations } from './migrations';
import { cachedServices, reducers } from './reducers';

/** Records that get a row of their own, so that a change writes one of them and not the whole list. */
const RECORD_PATHS = {
  contactPerson: [['contactPersonMap', '*']],
  observation: [['patientObservations', '*']],
  patient: [['patients', '*']],
  sync: [['queue', '*']],
  workList: [['workList', 'list', '*', 'visits', '*']],
};

const NOT_PERSISTED = ['eid', 'connection', 'app', 'visit', 'eidStub', 'patientPhotoBlobService', 'visitService'];

/** What a killed app was in the middle of isn't going on after a restart, and it always starts locked. */
const restoredSlices = createTransform(null, (slice: object, key) => {
  switch (key) {
    case 'auth':
      return { ...slice, locked: true };
    case 'patient':
      return { ...slice, photoUploadInProgress: undefined };
    case 'sync':
      return completeQueue(slice as RootState['sync']);
    case 'user':
      // Earlier versions stored an empty list when the rights could not be loaded.
      return (slice as RootState['user']).userPermissions?.length ? slice : { ...slice, userPermissions: undefined };
    case 'workList':
      return { ...slice, mergingVisits: undefined };
    default:
      return slice;
  }
});

function isPlainObject(value: unknown): value is object {
  return typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}

/** Fields that an older version didn't store keep their initial value. */
function mergeStoredState(stored: RootState, _original: RootState, current: RootState): RootState {
  const merged: Record<string, unknown> = { ...current };
  for (const [key, slice] of Object.entries(stored)) {
    const initial = merged[key];
    if (key !== '_persist' && key in merged) {
      merged[key] = isPlainObject(initial) && isPlainObject(slice) ? { ...initial, ...slice } : slice;
    }
  }
  return merged as unknown as RootState;
}

/** Typed by hand: the slices' operations are typed with the store's own state. */
export interface AppStore extends Store<RootState, UnknownAction> {
  dispatch: AppDispatch;
}

interface StoreOptions {
  database: StateDatabase;
  /** The stored state could not be used; it has been set aside and the app starts empty. */
  onStateSetAside?: () => void;
}

export function createStore({ database, onStateSetAside }: StoreOptions) {
  enableMapSet();
  const storage = createStateStorage(database, RECORD_PATHS);
  let isImported = false;
  const setAside = async () => {
    isImported = false;
    await storage.setAside().catch(() => console.error('[CreateStore] The stored state could not be set aside yet'));
    onStateSetAside?.();
  };

  const persistConfig: PersistConfig<RootState> = {
    key: 'root',
    version: MIGRATION_VERSION,
    blacklist: NOT_PERSISTED,
    transforms: [reminderPersistTransformer, restoredSlices],
    timeout: 0,
    serialize: false,
    // The library reads this setting, its types don't know it.
    ...({ deserialize: false } as object),
    storage: {
      ...storage,
      // What an early version left takes the same way from here on as any stored state.
      getItem: async key => {
        const stored = await storage.getItem(key);
        const imported = stored ? undefined : await importLegacyState();
        isImported = imported !== undefined;
        return stored ?? imported;
      },
    },
    // Left to itself the library would go on with an empty state and write that over the stored one.
    getStoredState: async config => {
      try {
        return (await getStoredState(config)) as PersistedState;
      } catch (error) {
        console.error('[CreateStore] The stored state could not be read', error instanceof Error ? error.message : '');
        await setAside();
        return undefined;
      }
    },
    stateReconciler: mergeStoredState,
    migrate: createMigrate(persistMigrations, setAside),
  };

  const services: StoreServices = {
    whenStored: async () => {
      await persistor.flush();
      await storage.saved();
    },
  };
  const listenerMiddleware = createListenerMiddleware<RootState, AppDispatch, StoreServices>({
    extra: services,
    onError: (error, { raisedBy }) => console.error(`[Listeners] ${raisedBy} failed`, error),
  });
  const startListening = listenerMiddleware.startListening as StartAppListening;
  setupConnectionListeners(startListening);
  setupSyncListeners(startListening);
  setupDocumentListeners(startListening);
  setupUserListeners(startListening);
  setupBannerListeners(startListening);
  setupSignInListeners(startListening);
  setupCacheListeners(startListening);
  setupHeldQueueListeners(startListening);

  const store = configureStore({
    reducer: persistReducer(persistConfig, combineReducers(reducers) as unknown as Reducer<RootState>),
    middleware: getDefaultMiddleware =>
      getDefaultMiddleware({
        immutableCheck: false,
        serializableCheck: false,
        thunk: { extraArgument: services },
      })
        .prepend(listenerMiddleware.middleware)
        .concat(cachedServices.map(service => service.middleware)),
  });
  const persistor = persistStore(store, null, () => {
    (store.getState() as RootState).sync.sending.forEach(change => store.dispatch(addToQueue(change)));
    if (isImported) {
      services.whenStored().then(removeLegacyState, () => {
        console.error('[CreateStore] The imported state could not be stored; the old one stays');
      });
    }
  });
  const { getState, dispatch } = store;
  setUnauthorizedHandling({
    renewAccessToken: () => renewAfterUnauthorized({ getState, dispatch, extra: services }),
    endSignIn: () => endSignIn({ dispatch }),
  });
  return { store: store as unknown as AppStore, persistor, ...services };
}
