export const mayNameUserAgent = true;

export async function getDeviceUserAgent(): Promise<string | undefined> {
  return 'node';
}
