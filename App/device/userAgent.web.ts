export const canSetUserAgent = false;

export async function getDeviceUserAgent(): Promise<string | undefined> {
  return window.navigator.userAgent;
}
