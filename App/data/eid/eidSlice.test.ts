import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { beforeEach, expect, it } from 'vitest';
import { setAppLock } from '#/core/auth/authActions';
import type { RootState } from '#/core/store/RootState';
import { EidError } from '#/foundation/codes/EidError';
import { EidProgress } from '#/foundation/codes/EidProgress';
import { initialEidData } from '#/foundation/records/EidData';
import { setActiveVisitResourceId, visitReducer } from '#/data/workList/visitSlice';
import { eidActions } from './eidActions';
import { selectCardInserted, selectIsInitialized, selectReaderConnected } from './eidSelectors';
import {
  eidReducer,
  resetEidData,
  setCardInserted,
  setInitialized,
  setNoCardInsertedErrorModal,
  setReaderConnection,
} from './eidSlice';
import { eidStubReducer } from './eidStubSlice';

const VISIT = 'visit-1';
const eidData = { ...initialEidData(), firstName: 'Maria' };

const createStore = () =>
  configureStore({ reducer: combineReducers({ eid: eidReducer, eidStub: eidStubReducer, visit: visitReducer }) });

let store: ReturnType<typeof createStore>;
const eid = () => store.getState().eid;

beforeEach(() => {
  store = createStore();
});

function readMatchingCard() {
  store.dispatch(setCardInserted(true));
  store.dispatch(eidActions.readCard.pending());
  expect(eid()).toMatchObject({ eidProgress: EidProgress.READING_EID, tryCount: 1 });
  store.dispatch(eidActions.readCard.fulfilled({ eidData }));
  store.dispatch(eidActions.processWithActiveVisit.fulfilled({ showEidInfoMatchesAlert: true }));
  expect(eid()).toMatchObject({ eidData, showEidInfoMatchesAlert: true, showErrorReadingCardModal: false });
}

it.each([
  ['the app locks', setAppLock(true)],
  ['the nurse cancels', resetEidData()],
  ['the next reading begins', eidActions.readCard.pending()],
  ['the card is missing', setNoCardInsertedErrorModal(true)],
])('forgets the card and the question about it when %s, but not the visit that is open', (_, action) => {
  store.dispatch(setActiveVisitResourceId(VISIT));
  readMatchingCard();
  store.dispatch(action);
  expect(eid()).toMatchObject({ eidData: undefined, error: undefined, showEidInfoMatchesAlert: false });
  expect(store.getState().visit.activeVisitResourceId).toBe(VISIT);
  // A photo or a question that comes too late has no card to go with.
  store.dispatch(eidActions.readEidPhoto.fulfilled('data:image/jpeg;base64,'));
  store.dispatch(eidActions.processWithActiveVisit.fulfilled({ showEidInfoMatchesAlert: true }));
  expect(eid()).toMatchObject({ eidData: undefined, showEidInfoMatchesAlert: false });
});

it('keeps the last card for the stub', () => {
  readMatchingCard();
  store.dispatch(resetEidData());
  expect(store.getState().eidStub).toEqual({ enabled: false, stubEidData: eidData });
});

it.each([
  ['an error', { error: EidError.EXPIRED }, { showErrorReadingCardModal: true, tryCount: 0 }],
  ['no card', { noCardInserted: true }, { showNoCardInsertedModal: true, tryCount: 0 }],
  ['a retry', { triggeredRetry: true }, { eidProgress: EidProgress.READING_EID, tryCount: 1 }],
])('shows how a reading ended with %s', (_, result, expected) => {
  store.dispatch(setCardInserted(true));
  store.dispatch(eidActions.readCard.pending());
  store.dispatch(eidActions.readCard.fulfilled(result));
  expect(eid()).toMatchObject({ eidProgress: undefined, ...expected });
});

it('follows the reader', () => {
  const flags = () => {
    const state = store.getState() as RootState;
    return [selectIsInitialized(state), selectReaderConnected(state), selectCardInserted(state)];
  };
  expect(flags()).toEqual([false, false, false]);
  store.dispatch(setInitialized(true));
  store.dispatch(setCardInserted(true));
  expect(flags()).toEqual([true, true, true]);
  store.dispatch(eidActions.readCard.pending());
  store.dispatch(setReaderConnection(false));
  expect(eid().eidProgress).toBeUndefined();
  store.dispatch(setInitialized(false));
  expect(flags()).toEqual([false, false, false]);
});
