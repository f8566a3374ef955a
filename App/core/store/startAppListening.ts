import type { ListenerEffectAPI, TypedStartListening } from '@reduxjs/toolkit';
import type { AppDispatch, RootState } from './RootState';
import type { StoreServices } from './StoreServices';

export type StartAppListening = TypedStartListening<RootState, AppDispatch, StoreServices>;
export type AppListenerApi = ListenerEffectAPI<RootState, AppDispatch, StoreServices>;
