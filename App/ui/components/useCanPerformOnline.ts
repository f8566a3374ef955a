import { useAppSelector } from '#/core/store/hooks';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';

/** Whether an action that needs the server may run now. */
export const useCanPerformOnline = (): boolean => useAppSelector(selectCanPerformOnline);
