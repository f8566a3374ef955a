import type { AppDispatch, RootState } from './RootState';
import type { StoreServices } from './StoreServices';

export interface StoreApi {
  getState: () => RootState;
  dispatch: AppDispatch;
}

/** The part of the thunk API that thunks pass to their helpers. */
export interface OperationApi extends StoreApi {
  extra: StoreServices;
}
