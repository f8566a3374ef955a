import { configureStore } from '@reduxjs/toolkit';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { connectionReducer } from '#/core/connection/connectionSlice';
import { setAppState } from '#/device/appState.node';
import { setReachable } from '#/device/connectivity.node';
import type { AppDispatch } from '#/core/store/RootState';
import { trackConnectivity } from './useConnectivity';

const createStore = () => configureStore({ reducer: { connection: connectionReducer } });

let store: ReturnType<typeof createStore>;
let stop: () => void;
const isConnected = () => store.getState().connection.connected;

beforeEach(() => {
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
  setReachable(!isReachable);
  setAppState('background');
  expect(isConnected()).toBe(false);
  setReachable(isReachable);
  expect(isConnected()).toBe(false);
  setAppState('active');
  expect(isConnected()).toBe(isReachable);
});

it('says nothing more once it has ended', () => {
  setReachable(true);
  stop();
  setReachable(false);
  setAppState('background');
  expect(isConnected()).toBe(true);
});
