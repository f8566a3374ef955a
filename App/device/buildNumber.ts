import { nativeBuildVersion } from 'expo-application';

/** Of the installed app; a browser has none. */
export const buildNumber: string | undefined = nativeBuildVersion ?? undefined;
