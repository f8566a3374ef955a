import { combineReducers, configureStore, createListenerMiddleware, type Reducer } from '@reduxjs/toolkit';
import { enableMapSet } from 'immer';
import { setupDailySyncListeners } from '#/data/dailySync/dailySyncListeners';
import { setupDocumentListeners } from '#/data/document/documentListeners';
import { setupEidListeners } from '#/data/eid/eidListeners';
import { setupRefusalListeners } from '#/data/outbox/refusalListeners';
import { setupSyncListeners } from '#/data/outbox/syncListeners';
import { addUnsentFilesToStore, followDocuments } from '#/data/workList/addUnsentFiles';
import { keepNewerCopies } from '#/data/workList/keepNewerCopies';
import { linkUnsentWounds } from '#/data/workList/linkUnsentWounds';
import type { StateDatabase } from '#/device/stateDatabase.types';
import { renewAfterUnauthorized } from '#/core/auth/refreshTokensOnce';
import { setApiAuthToken, setTokenRenewal } from '#/core/http/ApiSettings';
import { setupBannerListeners } from '#/startup/bannerListeners';
import { setupCacheListeners } from '#/startup/cacheListeners';
import { setupConnectionListeners } from '#/startup/connectionListeners';
import { setupFileListeners } from '#/startup/fileListeners';
import { setupHeldQueueListeners } from '#/startup/heldQueueListeners';
import { setupSignInListeners } from '#/startup/signInListeners';
import { setupUserListeners } from '#/startup/userListeners';
import type { AppDispatch, AppStore, RootState } from '#/core/store/RootState';
import type { StartAppListening } from '#/core/store/startAppListening';
import { storeRestored } from '#/core/store/storeRestored';
import { createStateStorage } from '#/core/store/stateStorage';
import type { StoreServices } from '#/core/store/StoreServices';
import { importLegacyState, removeLegacyState } from './importLegacyState';
import { cachedServices, reducers } from './reducers';
import { fromStoredState, REBUILT_SLICES, RECORD_PATHS, toStoredState } from './storedState';

/** Until then, the helpdesk can still find unsent changes in a state that could not be read. */
const MAX_DAYS_ASIDE = 30;

const reduceSlices: Reducer<RootState> = combineReducers(reducers);
const rootReducer: Reducer<RootState> = (state, action) => {
  const stored = state && storeRestored.match(action) ? mergeStoredState(state, action.payload) : state;
  return [keepNewerCopies, linkUnsentWounds, followDocuments, addUnsentFilesToStore].reduce(
    (reduced, complete) => complete(reduced, state),
    reduceSlices(stored, action),
  );
};

/** Fields that a stored slice lacks get their initial value. */
function mergeStoredState(state: RootState, stored: Partial<RootState>): RootState {
  const initialState = reduceSlices(undefined, { type: 'initial' });
  const names = Object.keys(state) as (keyof RootState)[];
  const slices = names
    .filter(name => stored[name])
    .map(name => {
      const slice = stored[name] as object as Record<string, unknown>;
      const lacking = Object.entries(initialState[name]).filter(
        ([field]) => !(field in slice) || slice[field] === null,
      );
      // A complete slice stays the same object, so that it isn't written again.
      return [name, lacking.length === 0 ? slice : { ...slice, ...Object.fromEntries(lacking) }];
    });
  return { ...state, ...Object.fromEntries(slices) };
}

/** Part of the key of the nurse's message: some data is missing, or all was set aside and the app starts empty. */
type StateDamage = 'storedStateIncomplete' | 'storedStateSetAside';

interface StoreOptions {
  database: StateDatabase;
  onStateDamaged?: (damage: StateDamage) => void;
}

/** Nothing may be rendered before `restored` resolves. */
export function createStore({ database, onStateDamaged }: StoreOptions) {
  enableMapSet();
  const storage = createStateStorage(database, RECORD_PATHS, REBUILT_SLICES);
  const services: StoreServices = {
    whenStored: async () => {
      await restored;
      await save();
    },
  };
  const listenerMiddleware = createListenerMiddleware<RootState, AppDispatch, StoreServices>({
    extra: services,
    onError: (error, { raisedBy }) => console.error(`[CreateStore] A listener failed (${raisedBy})`, error),
  });
  const startListening = listenerMiddleware.startListening as StartAppListening;
  setupConnectionListeners(startListening);
  setupSyncListeners(startListening);
  setupRefusalListeners(startListening);
  setupDailySyncListeners(startListening);
  setupDocumentListeners(startListening);
  setupEidListeners(startListening);
  setupUserListeners(startListening);
  setupBannerListeners(startListening);
  setupSignInListeners(startListening);
  setupCacheListeners(startListening);
  setupHeldQueueListeners(startListening);
  setupFileListeners(startListening);

  const store: AppStore = configureStore({
    reducer: rootReducer,
    middleware: getDefaultMiddleware =>
      getDefaultMiddleware({
        immutableCheck: false,
        serializableCheck: false,
        thunk: { extraArgument: services },
      })
        .prepend(listenerMiddleware.middleware)
        .concat(cachedServices.map(service => service.middleware)),
  });
  const { getState, dispatch } = store;

  const save = () => storage.save(toStoredState(getState()));

  let isSavePlanned = false;
  /** Saves once for all changes of the current task. What can't be written is written with the next change. */
  const saveSoon = () => {
    if (isSavePlanned) {
      return;
    }
    isSavePlanned = true;
    setTimeout(() => {
      isSavePlanned = false;
      save().catch((error: unknown) => {
        console.error('[CreateStore] The state could not be stored', error instanceof Error ? error.message : '');
      });
    }, 0);
  };

  /** Returns whether the state was imported from an early version. */
  async function readStoredState(): Promise<boolean> {
    try {
      const stored = await storage.read();
      const imported = stored ? undefined : await importLegacyState();
      const found = stored ?? (imported && { slices: imported, isComplete: true });
      if (found) {
        const { state, isComplete } = fromStoredState(found);
        dispatch(storeRestored(state));
        // What was being sent when the app ended is sent again before the nurse unlocks.
        setApiAuthToken(getState().auth.loginData?.accessToken);
        if (!isComplete) {
          onStateDamaged?.('storedStateIncomplete');
        }
      }
      return imported !== undefined;
    } catch (error) {
      // Only the name: the message of a JSON error quotes patients' data.
      console.error('[CreateStore] The stored state could not be read', error instanceof Error ? error.name : '');
      await storage.setAside().catch(() => console.error('[CreateStore] The stored state could not be set aside yet'));
      onStateDamaged?.('storedStateSetAside');
      return false;
    }
  }

  async function restore() {
    const isImported = await readStoredState();
    store.subscribe(saveSoon);
    saveSoon();
    storage.deleteSetAside(MAX_DAYS_ASIDE).catch((error: unknown) => {
      console.error('[CreateStore] What was set aside could not be deleted', error instanceof Error ? error.name : '');
    });
    if (isImported) {
      save().then(removeLegacyState, () => {
        console.error('[CreateStore] The imported state could not be stored; the old one stays');
      });
    }
  }
  const restored = restore();

  setTokenRenewal(() => renewAfterUnauthorized({ getState, dispatch, extra: services }));
  return { store, restored, ...services };
}
