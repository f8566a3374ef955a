/*
 * Feeds hand-made actions to the real reducers and checks the state they leave. No thunk or
 * listener runs: `pending` and `fulfilled` actions with chosen request ids play the part of a
 * reading, so each step has to be dispatched explicitly. Every test gets a new store, and
 * `readMatchingCard` brings it to the point where a card is held and the question about it is
 * open.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { beforeEach, expect, it } from 'vitest';
import { setAppLock } from '#/core/auth/authActions';
import type { RootState } from '#/core/store/RootState';
import { EidError } from '#/foundation/codes/EidError';
import { EidProgress } from '#/foundation/codes/EidProgress';
import { initialEidData } from '#/foundation/records/EidData';
import type { Visit } from '#/foundation/records/Visit';
import { setActiveVisitResourceId, visitReducer } from '#/data/workList/visitSlice';
import { setEidProgress } from './eidActions';
import { checkMatchingVisit, readCard, readEidPhoto } from './eidAsyncThunks';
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
const READING = 'reading-1';
const eidData = { ...initialEidData(), firstName: 'Maria' };

/**
 * Dispatched twice in the first test: it must raise the question while the card is held, and do
 * nothing once the card is forgotten. The empty visit suffices because the thunk's body never
 * runs.
 */
const matchingVisit = checkMatchingVisit.fulfilled({ showEidInfoMatchesAlert: true }, READING, {
  eidData,
  visit: {} as Visit,
});

/**
 * The stub and visit reducers are here because the same actions must leave their state alone: the
 * stub keeps its card and the visit stays open.
 */
const createStore = () =>
  configureStore({ reducer: combineReducers({ eid: eidReducer, eidStub: eidStubReducer, visit: visitReducer }) });

let store: ReturnType<typeof createStore>;
const eid = () => store.getState().eid;

beforeEach(() => {
  store = createStore();
});

function readMatchingCard() {
  store.dispatch(setCardInserted(true));
  store.dispatch(readCard.pending(READING));
  // The first attempt counts as 1 as soon as it is pending, and `readCard` compares this number
  // with `MAX_RETRIES`.
  expect(eid()).toMatchObject({ eidProgress: EidProgress.READING_EID, tryCount: 1 });
  store.dispatch(readCard.fulfilled({ eidData }, READING));
  store.dispatch(matchingVisit);
  expect(eid()).toMatchObject({ eidData, showEidInfoMatchesAlert: true, showErrorReadingCardModal: false });
}

it.each([
  ['the app locks', setAppLock(true)],
  ['the nurse cancels', resetEidData()],
  ['the next reading begins', readCard.pending('reading-2')],
  ['the card is missing', setNoCardInsertedErrorModal(true)],
])('forgets the card and the question about it when %s, but not the visit that is open', (_, action) => {
  store.dispatch(setActiveVisitResourceId(VISIT));
  readMatchingCard();
  store.dispatch(action);
  expect(eid()).toMatchObject({ eidData: undefined, error: undefined, showEidInfoMatchesAlert: false });
  expect(store.getState().visit.activeVisitResourceId).toBe(VISIT);
  // The card is forgotten, so a late photo or question about it is ignored.
  store.dispatch(readEidPhoto.fulfilled('data:image/jpeg;base64,', READING, { eidData }));
  store.dispatch(matchingVisit);
  expect(eid()).toMatchObject({ eidData: undefined, showEidInfoMatchesAlert: false });
});

it('ignores the photo of another card', () => {
  readMatchingCard();
  // Same name, other number: the photo must be matched by `ssin`.
  const other = { ...eidData, ssin: '38031290242' };
  // Set again so that the check below also shows that an ignored photo doesn't end the progress.
  store.dispatch(setEidProgress(EidProgress.READING_EID));
  store.dispatch(readEidPhoto.fulfilled('data:image/jpeg;base64,', 'before', { eidData: other }));
  expect(eid()).toMatchObject({ eidData, eidProgress: EidProgress.READING_EID });
  expect(eid().eidData?.photo).toBeUndefined();
});

it('keeps the last card for the stub', () => {
  readMatchingCard();
  store.dispatch(resetEidData());
  // `enabled` stays false: keeping the card doesn't switch the stub on.
  expect(store.getState().eidStub).toEqual({ enabled: false, stubEidData: eidData });
});

// Both endings arrive as `fulfilled`, since `readCard` returns its errors instead of rejecting.
// The count goes from 1 back to 0, so the next reading has all its retries again.
it.each([
  ['an error', { error: EidError.EXPIRED }, { showErrorReadingCardModal: true, tryCount: 0 }],
  ['no card', { noCardInserted: true }, { showNoCardInsertedModal: true, tryCount: 0 }],
])('shows how a reading ended with %s', (_, result, expected) => {
  store.dispatch(setCardInserted(true));
  store.dispatch(readCard.pending(READING));
  store.dispatch(readCard.fulfilled(result, READING));
  expect(eid()).toMatchObject({ eidProgress: undefined, ...expected });
});

it('knows whether the reader is ready and connected, and whether a card is inserted', () => {
  const flags = () => {
    // The cast holds because these three selectors read nothing but `state.eid`.
    const state = store.getState() as RootState;
    return [selectIsInitialized(state), selectReaderConnected(state), selectCardInserted(state)];
  };
  expect(flags()).toEqual([false, false, false]);
  store.dispatch(setInitialized(true));
  store.dispatch(setCardInserted(true));
  // The reader counts as connected although `setReaderConnection(true)` was never dispatched.
  expect(flags()).toEqual([true, true, true]);
  store.dispatch(readCard.pending(READING));
  // No result has arrived yet, so losing the reader ends this reading.
  store.dispatch(setReaderConnection(false));
  expect(eid().eidProgress).toBeUndefined();
  // The card has been read: the app still asks the server, and then opens its patient.
  store.dispatch(readCard.pending(READING));
  store.dispatch(readCard.fulfilled({ eidData }, READING));
  store.dispatch(setReaderConnection(false));
  expect(eid().eidProgress).toBe(EidProgress.READING_EID);
  store.dispatch(setInitialized(false));
  // The card flag is false too, without a `setCardInserted(false)`.
  expect(flags()).toEqual([false, false, false]);
});
