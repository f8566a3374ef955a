/*
 * Checks when the app counts as online, by driving `trackConnectivity` with simulated
 * reachability, app state, saving and dialogs. Its actions go to a fresh store that holds only the
 * connection slice, from which `isConnected` reads the outcome.
 */
import { configureStore } from '@reduxjs/toolkit';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { connectionReducer } from '#/core/connection/connectionSlice';
import { setAppState } from '#/device/appState.node';
import { setReachable } from '#/device/connectivity.node';
import { closeDialogs, openDialog } from '#/device/dialogs.node';
import type { AppDispatch } from '#/core/store/RootState';
import { whileSaving } from '#/foundation/feedback/saving';
import { trackConnectivity } from './useConnectivity';

const createStore = () => configureStore({ reducer: { connection: connectionReducer } });

let store: ReturnType<typeof createStore>;
let stop: () => void;
const isConnected = () => store.getState().connection.connected;

beforeEach(() => {
  // Comes first, because a test may leave the app in the background and `trackConnectivity`
  // reports as soon as it starts.
  setAppState('active');
  store = createStore();
  stop = trackConnectivity(store.dispatch as AppDispatch);
});
afterEach(() => stop());

it('is offline until the server answers, and again when it no longer does', () => {
  expect(isConnected()).toBe(false);
  setReachable(true);
  expect(isConnected()).toBe(true);
  setReachable(false);
  expect(isConnected()).toBe(false);
});

it.each([
  ['online', true],
  ['offline', false],
])('is offline in the background, and %s on return when the last report said so', (_, isReachable) => {
  // Starts from the opposite value, so that the result on return can only come from the report
  // received in the background.
  setReachable(!isReachable);
  setAppState('background');
  expect(isConnected()).toBe(false);
  setReachable(isReachable);
  expect(isConnected()).toBe(false);
  setAppState('active');
  expect(isConnected()).toBe(isReachable);
});

it('stays online in her pocket until what she has pressed is saved or asks her something', async () => {
  setReachable(true);
  // Stays open until `answer.resolve()`, which keeps `isSaving` true through all the switches in
  // between.
  const answer = Promise.withResolvers<void>();
  const saving = whileSaving(() => answer.promise);
  setAppState('background');
  expect(isConnected()).toBe(true);
  setAppState('active');
  openDialog({ title: 'Merge?', buttons: [] });
  setAppState('background');
  expect(isConnected()).toBe(false);
  setAppState('active');
  closeDialogs();
  setAppState('background');
  expect(isConnected()).toBe(true);
  answer.resolve();
  await saving;
  // No app state has changed here: the end of the saving alone triggers the report.
  expect(isConnected()).toBe(false);
});

it('says nothing more once it has ended', () => {
  setReachable(true);
  // `afterEach` calls it a second time, so stopping must be repeatable.
  stop();
  setReachable(false);
  setAppState('background');
  // Stopping reports nothing itself, so the last value stays.
  expect(isConnected()).toBe(true);
});
