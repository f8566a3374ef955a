import { nativeBuildVersion } from 'expo-application';

/** The build number of the installed app; a browser has none. */
export const buildNumber: string | undefined = nativeBuildVersion ?? undefined;
