import type { Store, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import type { reducers } from '#/root/reducers';
import type { StoreServices } from './StoreServices';

/** What the reducers hold. As a type it may be used everywhere, below the store too. */
export type RootState = { [Key in keyof typeof reducers]: ReturnType<(typeof reducers)[Key]> };

export type AppDispatch = ThunkDispatch<RootState, StoreServices, UnknownAction>;

/** Typed by hand: the slices' operations are typed with the store's own state. */
export interface AppStore extends Store<RootState, UnknownAction> {
  dispatch: AppDispatch;
}
