import Constants from 'expo-constants';

/** Browsers send their own user agent and refuse to change it. */
export const canSetUserAgent = true;

export async function getDeviceUserAgent(): Promise<string | undefined> {
  return (await Constants.getWebViewUserAgentAsync()) ?? undefined;
}
