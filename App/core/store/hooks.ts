import { useDispatch, useSelector, useStore } from 'react-redux';
import type { AppDispatch, AppStore, RootState } from './RootState';

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();
/** For callbacks that need the state at the time they run, not at the time of the render. */
export const useAppStore = useStore.withTypes<AppStore>();
