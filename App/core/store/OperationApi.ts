import type { AppDispatch, RootState } from './RootState';
import type { StoreServices } from './StoreServices';

export interface StoreApi {
  getState: () => RootState;
  dispatch: AppDispatch;
}

/** What an operation hands on to its helpers; the last argument of its body will do. */
export interface OperationApi extends StoreApi {
  extra: StoreServices;
}
