import Constants from 'expo-constants';

/** A browser sends its own and refuses another. */
export const mayNameUserAgent = true;

export async function getDeviceUserAgent(): Promise<string | undefined> {
  return (await Constants.getWebViewUserAgentAsync()) ?? undefined;
}
