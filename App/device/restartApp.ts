import { reloadAppAsync } from 'expo';

/** Android has no way to close an app from within: leaving it would bring the same run back. */
export const restartApp = () => void reloadAppAsync();
