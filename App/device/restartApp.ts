import { reloadAppAsync } from 'expo';

/** Reloads the app's code, since an Android app can't end itself. */
export const restartApp = () => void reloadAppAsync();
